/*
 * Shows one star with a number beside it and animates changes to that number. A gain sets the new
 * number at once and lets star and number shrink into place; a loss shakes the star, drops it, and
 * swaps the number while both are faded out. Each change first ends the one before it and restores
 * the rest pose, since the tweens start from wherever the parts stand.
 */
#include "Tovrin/Scripts/Views/Common/RankMedalView/sub/KingStar.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"

namespace Tovrin {

void KingStar::SetStarCount(int count) {
    _currentNumber = count;
    CountText->SetText(std::to_string(count));
}

Task<> KingStar::IncrementStarCount(int count, CancellationToken token) {
    StopAnimation();
    // Zero counts as a loss here: it plays the whole fall and leaves the number as it was.
    auto change = count < 1 ? Decrease(count) : Increase(count);
    return change.AppendInterval(0.2).Wait(token, OnCancel::StopAndCancel);
}

Sequence KingStar::Increase(int count) {
    SetStarCount(_currentNumber + count);
    PlaySound(EAudioName::RankingPage_Star);
    auto land = [this](TransformOf part) {
        return Tweens::Scale(part, 1, _scaleBackDuration).From(Vec3{3, 3, 1}).SetEase(_scaleEase);
    };
    return Sequence::Create(this).Append(land(FullImage)).Join(land(TextContainer));
}

Sequence KingStar::Decrease(int count) {
    auto sequence = Sequence::Create(this);
    // Twenty slides that widen from 0.5 to 5 units either way. The last ends at -5, which is also
    // the x of the fall below, so the star then drops straight down.
    for (int swing = 1; swing <= 10; ++swing)
        for (float side : {0.5f, -0.5f})
            sequence.Append(Tweens::SlideX(FullImage, side * swing, _shakeDuration).SetEase(_shakeEase));

    sequence.Append(Tweens::Fade(FullImage, 0, 0.4).SetEase(_fadeEase))
        .Join(Tweens::Slide(FullImage, {-5, -24}, 0.4).SetEase(_fadeEase))
        .Join(Tweens::Fade(TextContainer, 0, 0.4).SetEase(_fadeEase))
        .Join(Tweens::SlideY(TextContainer, -24, 0.4).SetEase(_fadeEase))
        .AppendCallback([this, count] {
            // The number changes while both parts are transparent. They go back to their places
            // here too, and the star to half size, from which it grows in again.
            SetStarCount(_currentNumber + count);
            ResetPositions();
            FullImage->GetTransform()->SetLocalScale({0.5, 0.5, 1});
        })
        .AppendInterval(0.4)
        .Append(Tweens::Scale(FullImage, 1, 0.4).SetEase(_scaleEase))
        .Join(Tweens::Fade(FullImage, 1, 0.4).SetEase(_fadeEase))
        .Join(Tweens::Fade(TextContainer, 1, 0.4).SetEase(_fadeEase));

    // The number swings to one side and to the other, and the closing 0 leaves it upright.
    for (float degrees : {12, 0, -12, 0})
        sequence.Append(Tweens::RotateZ(TextContainer, degrees, _rotateDuration).SetEase(_rotateEase));
    return sequence;
}

void KingStar::StopAnimation() {
    // The kill has to come first, or a running tween could move the parts again after the reset.
    Tweens::Kill(this);
    ResetElementsState();
}

void KingStar::ResetElementsState() {
    ResetPositions();
    FullImage->GetTransform()->SetLocalScale({1, 1, 1});
    FullImage->SetAlpha(1);
    TextContainer->GetTransform()->SetLocalScale({1, 1, 1});
    TextContainer->GetTransform()->SetLocalEulerAngles({});
    TextContainer->SetAlpha(1);
}

void KingStar::ResetPositions() {
    FullImage->GetTransform()->SetAnchoredPosition({});
    TextContainer->GetTransform()->SetAnchoredPosition({});
}

} // namespace Tovrin
