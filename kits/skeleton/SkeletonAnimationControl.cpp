/*
 * Takes the skeleton and track from a graphic and hands them to the base control, which does the
 * playing; without a graphic it leaves the base untouched.
 */
#include "kits/skeleton/SkeletonAnimationControl.h"
#include "foundation/Log.h"

namespace Orbel::Kit::SkeletonExtension {

void SkeletonAnimationControl::InitComponent() {
    if (!_animation) _animation = Get<SkeletonGraphic>();
    if (!_animation) return Log::Error("[SkeletonAnimationControl] InitComponent() SkeletonAnimation is null!");
    // The class name is needed, since the InitComponent without parameters hides the base's.
    SkeletonControlBase::InitComponent(_animation->GetSkeleton(), _animation->Track());
}

} // namespace Orbel::Kit::SkeletonExtension
