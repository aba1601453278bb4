/*
 * Shows and hides the warning and the full-screen image that waits for a tap. Init hooks up the
 * click once; EnableScreenImageEventListener then just swaps the callback that the click runs.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/OtherPanel.h"
#include "engine/motion/TweenAnimation.h"
#include "kits/touch/EventButtonListener.h"

namespace Tovrin {

void OtherPanel::Init() {
    ResetView();
    EventButtonListener::Get(FullScreenImage->Owner())->SetEventHandle(EnumTouchEventType::OnClick, [this](auto&&...) {
        Board::Show(FullScreenImage, false);
        // Runs a copy, because the callback may itself set a new listener and so replace the
        // member during the call.
        if (auto listener = _fullScreenImageButtonListener) listener();
    });
}

void OtherPanel::ResetView() {
    ResetRound();
    Board::Show(FullScreenImage, false);
}

void OtherPanel::ResetRound() {
    EnableScreenWarningEffect(false);
    Board::Hide({TotalScoreCopyText, TX_defenzengjiatishi_UI});
}

void OtherPanel::EnableScreenImageEventListener(std::function<void()> onFullScreenImageButtonAction,
                                                bool isShowFullScreenImage) {
    _fullScreenImageButtonListener = std::move(onFullScreenImageButtonAction);
    Board::Show(FullScreenImage, isShowFullScreenImage);
}

void OtherPanel::EnableScreenWarningEffect(bool showWarning) {
    // A repeated call with the same state must not restart the pulse. Switching off still works
    // after an answer.
    if (showWarning == Board::IsShown(WarningImage) || (showWarning && Board::HasUserAnswered())) return;
    Board::Show(WarningImage, showWarning);
    auto pulse = WarningImage->Get<TweenAnimation>();
    showWarning ? pulse->Restart() : pulse->Pause();
}

} // namespace Tovrin
