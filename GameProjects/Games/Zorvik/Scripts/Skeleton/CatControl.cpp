/*
 * Passes a cat's animations on to its skeleton control, with Format turning an enum value into the
 * rig's name for it. Unlike BossControl it keeps no state, so asking for the animation that is
 * already playing is passed on too.
 */
#include "Zorvik/Scripts/Skeleton/CatControl.h"

namespace Zorvik {

Ref<RectTransform> CatControl::SkeletonRectTransform() const { return _skeleton ? _skeleton->GetTransform() : nullptr; }

void CatControl::PlayAnimate(EAnimationType animationType, bool isLoop) {
    if (Init()) _skeleton->PlayAnimation(Format("{}", animationType), true, isLoop);
}

void CatControl::SetDefaultAnimation(EAnimationType animationType) {
    if (Init()) _skeleton->SetDefaultAnimation(Format("{}", animationType));
}

float CatControl::GetAnimateDuration(EAnimationType animationType) {
    // Zero stands for a figure without a skeleton.
    return Init() ? _skeleton->GetAnimationDuration(Format("{}", animationType)) : 0;
}

void CatControl::ResetAndPauseAnimation() {
    if (Init()) _skeleton->ResetAndPauseAnimation();
}

void OtherCatControl::PlayAnimate(bool isLoop) {
    if (Init()) _skeleton->PlayDefaultAnimation(true, isLoop);
}

void OtherCatControl::PlayAnimate(const std::string& animateName, bool isLoop) {
    if (Init()) _skeleton->PlayAnimation(animateName, true, isLoop);
}

} // namespace Zorvik
