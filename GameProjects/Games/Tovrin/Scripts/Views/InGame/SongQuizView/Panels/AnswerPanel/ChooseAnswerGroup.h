#pragma once
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/AnswerPanel/AnswerItem.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/AnswerPanel/RaiseQuestionUI.h"

namespace Tovrin {

// The four cards, and who has chosen which.
class ChooseAnswerGroup : public Component {
public:
    Ref<CanvasGroup> Content;
    Ref<AnswerItem> AnswerItemTemplate;
    FIELDS(Content, AnswerItemTemplate)

    // The right answer's sounds are handed over once a round, with the user's result.
    void Init(std::function<void(int answerId)> chooseAnswerCallBack, PlayAudioCallBack onCorrectAnswerUrls);
    void ResetView();
    void SetDisable(Showing state) { Board::Show(this, state.isShow); }
    // Writes the round's answers on the cards, which lie face down afterwards.
    void UpdateAnswerView();
    void SetGrayAnswerItems();
    // Until then the cards give no result away, not even the rival's.
    void CanShowAnswerPortrait();
    // Colours the chosen cards, without portraits and without the right one.
    void PlayRespondAnimation();

    const std::vector<Ref<AnswerItem>>& AnswerItemList() const { return _answerItemList; }
    // Absent for an id that no card has.
    Ref<AnswerItem> FindCard(int answerId) const;
    // The right card, from the reveal on.
    int LastAnswerId() const { return _lastAnswerId; }

private:
    void OnResults(const std::vector<AnswerResultStruct>& results);
    void MarkResults();
    void OfferGuide();

    Held<ChooseAnswerGroupData> _data;
    std::vector<Ref<AnswerItem>> _answerItemList;
    std::vector<AnswerResultStruct> _results;
    PlayAudioCallBack _onCorrectAnswerUrls;
    int _lastAnswerId = 0;
    bool _isCanShowAnswerPortrait = false, _hasPlayedAnswer = false;
};

} // namespace Tovrin
