/*
 * Hands each callback to the part that raises it, and passes resets and touch switching down. Init
 * resets last, because the card group has no cards to reset until its own Init has made them.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/AnswerPanel/AnswerPanel.h"
#include "GameLauncher/Common/View/CanvasGroups.h"

namespace Tovrin {

void AnswerPanel::Init(std::function<void(int)> chooseAnswerCallBack, PlayAudioCallBack onPlayQuestionAudioEvent,
                       PlayAudioCallBack onCorrectAnswerUrls, std::function<void()> onClickEmojiEvent) {
    RoundsUi->Init();
    RaiseQuestionUi->Init(std::move(onPlayQuestionAudioEvent), std::move(onClickEmojiEvent));
    ChooseAnswerGroup->Init(std::move(chooseAnswerCallBack), std::move(onCorrectAnswerUrls));
    ResetView();
}

void AnswerPanel::ResetView() {
    RoundsUi->ResetView();
    RaiseQuestionUi->ResetView();
    ChooseAnswerGroup->ResetView();
}

// Switches the question and the cards together; the banner is left out.
void AnswerPanel::SetEnableBlocksRaycasts(bool isOn) {
    SetRaiseQuestionUiBlocksRaycasts(isOn);
    EnableInput(ChooseAnswerGroup->Content, isOn);
}

} // namespace Tovrin
