#pragma once
#include "Tovrin/Scripts/FightContext/Model/DataView/AnswerPanelData.h"
#include "Tovrin/Scripts/Tools/Components/Interactive/SongQuizCombinePointerHandler.h"
#include "Tovrin/Scripts/Views/Common/UserPortraitView/UserPortraitMediator.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Board.h"

namespace Tovrin {

// One card, with a face for each of its looks.
class AnswerItem : public Component {
public:
    static constexpr int NoAnswer = -1;

    Ref<CanvasGroup> Content;
    Ref<Image> DisableOptions, EnableOptions, GrayOptions, ErrorOptions, GreenOptions;
    // Takes the place of the other one when the rival's portrait covers that.
    Ref<Image> SpareTick;
    // A skill's cover over a wrong answer. Its group fades it.
    Ref<Image> HiddenAnswerOptions;
    // Holds a text for each of the two lines.
    Ref<Transform> AnswerDesTextContent;
    Ref<UserPortraitView> LeftPortraitView, RightPortraitView;
    FIELDS(Content, DisableOptions, EnableOptions, GrayOptions, ErrorOptions, GreenOptions, SpareTick,
           HiddenAnswerOptions, AnswerDesTextContent, LeftPortraitView, RightPortraitView)

    void Init(std::function<void(int answerId)> onChooseAnswerCallBack);
    void ResetView();
    // Leaves it face down in its place, as ResetView does. The data may be empty.
    void SetData(Held<AnswerItemData> data);

    int AnswerItemId() const { return _answerItemId; }
    bool IsCorrect() const { return _isCorrect; }
    bool IsHidden() const { return _isHidden; }
    EnumAnswerOptionsType OptionsType() const { return _optionsType; }

    // Turns it face up, at once or in 0.3 seconds. A look that it has been given meanwhile stays.
    void ShowFront();
    Sequence Flip();
    void SetOptionsType(EnumAnswerOptionsType type);
    void UpdateAnswerResult(EnumAnswerResultType result);
    // Shows that this player has chosen it.
    void UpdateAnswerPortraitResult(int64_t userId);
    // If it is the right one, a new user's guide points at it, once a round.
    void ShowCorrectFinger();

private:
    struct Portrait {
        Held<UserPortraitMediator> mediator;
        std::string url;
    };

    void OnClick();
    void ShowText(const std::string& answerText);

    std::function<void(int)> _onChooseAnswerCallBack;
    std::vector<Ref<Text>> _answerDesTextList;
    Portrait _userPortrait, _rivalPortrait;
    EnumAnswerOptionsType _optionsType = EnumAnswerOptionsType::DisableOptions;
    int _answerItemId = NoAnswer;
    bool _isCorrect = false, _isHidden = false, _isGuide = false;
};

} // namespace Tovrin
