/*
 * Shows and hides a bubble by fading and scaling it together. Both plays go through Restart, so
 * one sequence at a time moves the bubble, and _isShown tells Toggle which way to go next.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Animation/ExpandDescriptionAnim.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void ExpandDescriptionAnim::ResetAnimation() {
    _currentSequence.Kill();
    _isShown = false;
    // Awake comes through here too, and Group would dereference an unset root.
    if (!popupRoot) return;
    Group()->SetAlpha(0);
    Group()->SetBlocksRaycasts(false);
    popupRoot->SetLocalScale(HiddenScale);
}

void ExpandDescriptionAnim::PlayShowAnimation() {
    _isShown = true;
    Group()->SetBlocksRaycasts(true);
    Restart()
        .Append(Tweens::Fade(Group(), 1, 0.28).SetEase(ShowFadeEase))
        .Join(Tweens::Scale(popupRoot, 1, 0.38).SetEase(ShowScaleEase));
}

void ExpandDescriptionAnim::PlayHideAnimation(std::function<void()> onComplete) {
    // Changed at the start, so a Toggle during the hide turns it back into a show.
    _isShown = false;
    Restart()
        .Append(Tweens::Scale(popupRoot, HiddenScale, 0.22).SetEase(HideScaleEase))
        .Join(Tweens::Fade(Group(), 0, 0.2).SetEase(HideFadeEase))
        .OnComplete([this, onComplete = std::move(onComplete)] {
            // Until here the shrinking bubble still catches touches.
            Group()->SetBlocksRaycasts(false);
            if (onComplete) onComplete();
        });
}

void ExpandDescriptionAnim::Toggle() {
    if (_isShown)
        PlayHideAnimation();
    else
        PlayShowAnimation();
}

Sequence ExpandDescriptionAnim::Restart() {
    // Killing also drops the completion of an unfinished hide, which would otherwise turn touches
    // off under the bubble shown next.
    _currentSequence.Kill();
    return _currentSequence = Sequence::Create(this);
}

} // namespace Zorvik
