/*
 * Plays the picker's entrance and exit, each 0.2 seconds long. Both belong to the view, so
 * CloseTween can bring a running entrance to its end before it fades.
 */
#include "Quillmarsh/Scripts/Views/HomeView/HomeStyleView.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

Task<> HomeStyleView::ShowTween(CancellationToken token) {
    constexpr float Rise = 990;
    // The resting height is read from the panel, which must stand at rest here: from 0 it starts
    // at -990.
    float restY = StylePanel->AnchoredPosition().y;
    return Sequence::Create(this)
        .Append(Tweens::Fade(Mask, 0.8f, 0.2).From(0.f))
        .Join(Tweens::SlideY(StylePanel, restY, 0.2).From(restY - Rise))
        .Wait(token, OnCancel::Finish);
}

Task<> HomeStyleView::CloseTween(CancellationToken token) {
    Tweens::Complete(this);
    StylePanelCanvasGroup->SetBlocksRaycasts(false);
    return Sequence::Create(this)
        .Append(Tweens::Fade(Mask, 0, 0.2).SetEase(Ease::Linear))
        .Join(Tweens::Fade(StylePanelCanvasGroup, 0, 0.2).SetEase(Ease::Linear))
        .Wait(token, OnCancel::Finish);
}

} // namespace Quillmarsh
