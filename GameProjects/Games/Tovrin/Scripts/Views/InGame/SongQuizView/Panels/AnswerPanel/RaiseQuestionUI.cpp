/*
 * Fills the question's card when told to, rather than following the model. UpdateView writes the
 * heading and the texts, then ShowLoading(false) swaps the loading text for the display that suits
 * the category and starts the sound. Both read the data that Init fetches, so Init comes first.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/AnswerPanel/RaiseQuestionUI.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "kits/touch/EventButtonListener.h"

namespace Tovrin {

void RaiseQuestionUI::Init(PlayAudioCallBack onPlayAudioEvent, std::function<void()> onClickEmojiEvent) {
    _data = FightManager::ViewModel()->AnswerPanelData->RaiseQuestionUiData;
    _onPlayAudioEvent = std::move(onPlayAudioEvent);
    EmojiContent->Init();
    EventButtonListener::Get(EmojiContent->Owner())
        ->SetEventHandle(EnumTouchEventType::OnClick, [this, onClickEmojiEvent](auto&&...) {
            // The handler is set once for all rounds, so the category is looked up at the click.
            if (Is(EnumCategoryType::emoji)) onClickEmojiEvent();
        });
}

void RaiseQuestionUI::ResetView() {
    Content->SetAlpha(0);
    EnableInput(Content, false);
    EmojiContent->ResetView();
}

void RaiseQuestionUI::UpdateView() {
    // The same list holds the rhyme as its first entry for fillBlank, and the picture addresses
    // for emoji.
    auto& texts = _data->QuestionDesc.Value();
    RoundsText->SetText(Game::Text(LanguageKey::RoundNumber, _data->RoundText.Value()));
    Board::Show(HardTag, _data->DifficultyType >= EnumDifficultyType::Difficult);
    TopIcText->SetText(_data->QuestionName.Value());
    TopIcDesText->SetText(Is(EnumCategoryType::fillBlank) && !texts.empty() ? texts.front() : "");
    if (Is(EnumCategoryType::emoji)) EmojiContent->UpdateEmojiView(texts, 0);
}

void RaiseQuestionUI::ShowLoading(bool isShow) {
    bool hasPictures = Is(EnumCategoryType::emoji), hasRhyme = Is(EnumCategoryType::fillBlank);
    Board::Show(LoadText, isShow);
    Board::Show(EmojiContent, !isShow && hasPictures);
    Board::Show(TopIcDesText, !isShow && hasRhyme);
    // The sound wave is for the categories that have neither pictures nor a rhyme.
    Board::Show(TX_yinpindonghua_UI, !isShow && !hasPictures && !hasRhyme);
    if (!isShow) TrySendPlayAudioCommand();
}

void RaiseQuestionUI::TrySendPlayAudioCommand() {
    if (auto& url = _data->AudioUrls.Value(); !url.empty()) _onPlayAudioEvent({url});
}

} // namespace Tovrin
