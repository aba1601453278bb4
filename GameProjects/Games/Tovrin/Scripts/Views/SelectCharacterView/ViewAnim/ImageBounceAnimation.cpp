/*
 * Punches the scale from 1 and passes the caller's callback to the tween's completion.
 */
#include "Tovrin/Scripts/Views/SelectCharacterView/ViewAnim/ImageBounceAnimation.h"
#include "engine/motion/Tweens.h"

namespace Tovrin {

void ImageBounceAnimation::PlayBounceAnimation(std::function<void()> complete) {
    Tweens::Kill(GetTransform());
    GetTransform()->SetLocalScale({1, 1, 1});
    // The punch is an offset from scale 1: a bounceScale of 1.2 gives 0.2 on each axis.
    Tweens::PunchScale(this, Vec3{1, 1, 1} * (bounceScale - 1), duration, vibrato, elasticity)
        .SetEase(easeType)
        .OnComplete(std::move(complete));
}

} // namespace Tovrin
