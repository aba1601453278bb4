#pragma once
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Tovrin/Scripts/FightContext/Model/DataView/AnswerPanelData.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/EmojiAtlasPanel/EmojiContent.h"

namespace Tovrin {

using PlayAudioCallBack = std::function<void(const std::vector<std::string>& audioUrls)>;

// The question's card: its heading over a sound wave, a rhyme or a row of pictures.
class RaiseQuestionUI : public Component {
public:
    Ref<CanvasGroup> Content;
    Ref<Text> RoundsText, TopIcText, TopIcDesText, LoadText;
    Ref<Image> HardTag;
    Ref<Tovrin::EmojiContent> EmojiContent;
    Ref<ParticleSystem> TX_yinpindonghua_UI;
    FIELDS(Content, RoundsText, TopIcText, TopIcDesText, LoadText, HardTag, EmojiContent, TX_yinpindonghua_UI)

    void Init(PlayAudioCallBack onPlayAudioEvent, std::function<void()> onClickEmojiEvent);
    void ResetView();
    void SetDisable(Showing state) { Board::Show(this, state.isShow); }
    // Takes on the round's question.
    void UpdateView();
    // With false the question shows, and sounds.
    void ShowLoading(bool isShow);
    void TrySendPlayAudioCommand();

private:
    bool Is(EnumCategoryType category) const { return _data->Category.Value() == category; }

    Held<RaiseQuestionUIData> _data;
    PlayAudioCallBack _onPlayAudioEvent;
};

} // namespace Tovrin
