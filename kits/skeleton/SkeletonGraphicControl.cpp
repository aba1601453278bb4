/*
 * Adds tint, alpha and fading to the base control by acting on the graphic it is bound to. A fade
 * reads the alpha once at its start, then sets it through SetAlpha at each update.
 */
#include "kits/skeleton/SkeletonGraphicControl.h"
#include "engine/motion/Tweens.h"
#include "foundation/Log.h"

namespace Orbel::Kit::SkeletonExtension {

void SkeletonGraphicControl::InitComponent() {
    if (!_animation) _animation = Get<SkeletonGraphic>();
    if (!_animation) return Log::Error("[SkeletonGraphicControl] InitComponent() SkeletonAnimation is null!");
    SkeletonControlBase::InitComponent(_animation->GetSkeleton(), _animation->Track());
}

void SkeletonGraphicControl::OnDestroy() {
    SkeletonControlBase::OnDestroy();
    // The tween's setter holds a bare this, so no fade may run on after the control is gone.
    Tweens::Kill(this);
}

void SkeletonGraphicControl::ResetAndPauseAnimation() {
    SkeletonControlBase::ResetAndPauseAnimation();
    // The base changes only the track and skeleton; this brings the graphic up to date without
    // waiting for its next update.
    if (_animation) _animation->UpdateNow();
}

void SkeletonGraphicControl::SetAlpha(float alpha) {
    if (_animation) _animation->SetAlpha(alpha);
}

void SkeletonGraphicControl::SetColor(Color color) {
    if (_animation) _animation->SetColor(color);
}

Tween SkeletonGraphicControl::DoFade(float targetAlpha, double duration, Ease ease) {
    if (!_animation) return {};
    return Tweens::Value(this, _animation->Alpha(), targetAlpha, duration, [this](float alpha) { SetAlpha(alpha); })
        .SetEase(ease);
}

} // namespace Orbel::Kit::SkeletonExtension
