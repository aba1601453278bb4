/*
 * Scales its object down on a press and back on release. ScaleTo replaces the motion under way, so
 * a quick release takes over from whatever scale the press has reached.
 */
#include "Zorvik/Scripts/Views/Common/Animations/PressEffectAnim.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void PressEffectAnim::PlayPressAnimation() {
    if (!Owner()->ActiveInScene()) return;
    // A wide key loses no more than PixelCap of its width.
    constexpr float ScaleRatio = 0.12f, PixelCap = 15;
    float width = GetTransform()->Size().x;
    // A width of 100 would lose 12, under the cap, and shrinks to 0.88; a width of 300 would lose
    // 36, so it loses 15 and shrinks to 0.95.
    ScaleTo(1 - (ScaleRatio * width > PixelCap ? PixelCap / width : ScaleRatio), 0.07).SetEase(Ease::OutQuint);
}

void PressEffectAnim::PlayReleaseAnimation() {
    if (Owner()->ActiveInScene()) ScaleTo(1, 0.4).SetEase(Ease::OutBack, 2.5);
}

void PressEffectAnim::Reset() {
    _motion.Kill();
    GetTransform()->SetLocalScale(_originalScale);
}

Tween PressEffectAnim::ScaleTo(float factor, double seconds) {
    _motion.Kill();
    // Measured from the original scale and not the present one, so that repeated presses don't add
    // up.
    Vec3 scale{_originalScale.x * factor, _originalScale.y * factor, _originalScale.z};
    return _motion = Tweens::Scale(this, scale, seconds).SetTarget(this).SetClock(Clock::Real);
}

} // namespace Zorvik
