/*
 * Moves the guide: an entrance in which mask, bubble and text fade in and the hand rises into
 * place, then an endless tapping loop. The caller must have placed the hand beforehand, because
 * Entrance takes its current position as the goal.
 */
#include "Tovrin/Scripts/Views/Common/GuideView/GuideView.h"
#include "engine/motion/Tweens.h"

namespace Tovrin {

Task<> GuideView::PlayGuideAnimate(bool isOnlyShowHand, CancellationToken token) {
    Mask->Owner()->SetActive(!isOnlyShowHand);
    PromptContent->Owner()->SetActive(!isOnlyShowHand);
    ClickEffect->Stop(ParticleStop::StopEmittingAndClear);
    // A cancellation here finishes the entrance, so nothing is left half faded, and the tapping is
    // then skipped.
    co_await Entrance().Wait(token, OnCancel::Finish);
    if (!token.IsCancelled() && Hand) co_await Tap().SetLoops(Tween::Forever).Wait(token, OnCancel::Stop);
}

Sequence GuideView::Entrance() {
    // For a hand at (182.4, -68.9) the slide starts at (182.4, -118.9).
    Vec2 place = Hand->GetTransform()->AnchoredPosition();
    return Sequence::Create(this)
        .Insert(0, Tweens::Fade(Mask, 0.4, 0.3).From(0))
        .Insert(0, Tweens::Scale(PromptBG, 1.1, 0.15).From(0.3).SetEase(Ease::OutBack))
        .Insert(0.15, Tweens::Scale(PromptBG, 1, 0.15).SetEase(Ease::OutBack))
        .Insert(0, Tweens::Fade(PromptBG, 1, 0.3).From(0).SetEase(Ease::OutBack))
        .Insert(0, Tweens::Fade(PromptText, 1, 0.2).From(0))
        .Insert(0.3, Tweens::Slide(Hand, place, 0.6).From(place - Vec2{0, 50}).SetEase(Ease::OutCubic))
        .Join(Tweens::Scale(Hand, 1, 0.6).From(0.8).SetEase(Ease::OutCubic))
        .Join(Tweens::Fade(Hand, 1, 0.6).From(0).SetEase(Ease::OutCubic));
}

Sequence GuideView::Tap() {
    // One round lasts 1.9 seconds, and the burst comes at 0.7, when the hand is at its smallest.
    return Sequence::Create(Hand)
        .AppendInterval(0.5)
        .Append(Tweens::Scale(Hand, 1.1, 0.1))
        .Append(Tweens::Scale(Hand, 0.6, 0.1))
        .AppendCallback([this] { ClickEffect->Play(); })
        .AppendInterval(0.05)
        .Append(Tweens::Scale(Hand, 1, 0.15))
        .AppendInterval(1);
}

} // namespace Tovrin
