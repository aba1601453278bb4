/*
 * Moves a pop-up's body between hidden and shown by scale and alpha, and fades the overlay with
 * it. PlayShow and PlayHide both get their sequence from Restart, so that one at a time drives the
 * shared body. Touches are switched at the start of each way, not at its end.
 */
#include "Zorvik/Scripts/Views/Common/Animations/PopupAnim.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"

namespace Zorvik {

namespace {
constexpr Vec3 ShowStartScale{0.75f, 0.75f, 1}, AnticipationScale{1.06f, 1.06f, 1};
}

void PopupAnim::ResetToHidden() {
    _currentSequence.Kill();
    SetBodyShown(false);
    // The show tween has no start value of its own, so the body must already stand at 0.75 to grow
    // from there.
    Body()->GetTransform()->SetLocalScale(ShowStartScale);
    if (!overlayMask) return;
    overlayMask->SetAlpha(0);
    overlayMask->SetBlocksRaycasts(false);
}

void PopupAnim::PlayShow(std::function<void()> onComplete) {
    SetTakesInput(true);
    auto show = Restart()
                    .Append(Tweens::Fade(Body(), 1, 0.3).SetEase(ShowFadeEase))
                    .Join(Tweens::Scale(Body(), 1, ShowScaleDuration).SetEase(ShowScaleEase));
    if (overlayMask) {
        overlayMask->SetBlocksRaycasts(true);
        // The second tap of a double tap lands on it, and would close what the first has opened.
        overlayMask->SetInteractable(false);
        show.Join(Tweens::Fade(overlayMask, 1, 0.25));
    }
    // The sequence lasts as long as its longest part, the scale's 0.35 s.
    show.OnComplete([this, onComplete = std::move(onComplete)] {
        if (overlayMask) overlayMask->SetInteractable(true);
        if (onComplete) onComplete();
    });
}

double PopupAnim::PlayHide(std::function<void()> onComplete) {
    SetTakesInput(false);
    // The body swells to 1.06 for 0.08 s, then shrinks and fades together for 0.2 s, and is gone
    // at 0.28 s.
    auto hide = Restart()
                    .Append(Tweens::Scale(Body(), AnticipationScale, 0.08).SetEase(AnticipationEase))
                    .Append(Tweens::Scale(Body(), 0, 0.2).SetEase(HideScaleEase))
                    .Join(Tweens::Fade(Body(), 0, 0.2).SetEase(HideFadeEase));
    // Inserted at 0, it runs beside both steps of the body and stretches the sequence to 0.32 s.
    // Without an overlay the sequence ends at 0.28 s, but the answer is HideDuration all the same.
    if (overlayMask) hide.Insert(0, Tweens::Fade(overlayMask, 0, HideDuration).SetEase(Ease::InQuad));
    hide.OnComplete([this, onComplete = std::move(onComplete)] {
        // The body has shrunk to 0 by now. Its alpha is 0 too, so it can go back unseen to the
        // scale from which the next PlayShow starts.
        Body()->GetTransform()->SetLocalScale(ShowStartScale);
        if (onComplete) onComplete();
    });
    return HideDuration;
}

Task<> PopupAnim::Hide(CancellationToken token) { return Wait::RealSeconds(PlayHide(), token); }

void PopupAnim::SetBodyShown(bool isShown) {
    SetTakesInput(isShown);
    Body()->SetAlpha(isShown);
}

void PopupAnim::SetTakesInput(bool takes) { EnableInput(Body(), takes); }

Sequence PopupAnim::Restart() {
    _currentSequence.Kill();
    return _currentSequence = Sequence::Create(this).SetClock(Clock::Real);
}

} // namespace Zorvik
