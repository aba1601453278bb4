#include "Zorvik/Scripts/Skeleton/CatControl.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "foundation/Log.h"

namespace Zorvik {

bool BaseCatControl::Init() {
    if (!_skeleton) {
        Log::Error(this, "_skeleton is null!");
        return false;
    }
    if (!std::exchange(_isInit, true)) _skeleton->InitComponent();
    return true;
}

void BaseCatControl::StopAnimate() {
    if (Init()) _skeleton->ClearAnimation();
}

void BaseCatControl::OnDisable() {
    // A figure that is being destroyed has lost its skeleton already.
    if (_skeleton) StopAnimate();
}

Ref<RectTransform> CatControl::SkeletonRectTransform() const { return _skeleton ? _skeleton->GetTransform() : nullptr; }

void CatControl::PlayAnimate(EAnimationType animationType, bool isLoop) {
    if (Init()) _skeleton->PlayAnimation(Format("{}", animationType), true, isLoop);
}

void CatControl::SetDefaultAnimation(EAnimationType animationType) {
    if (Init()) _skeleton->SetDefaultAnimation(Format("{}", animationType));
}

float CatControl::GetAnimateDuration(EAnimationType animationType) {
    return Init() ? _skeleton->GetAnimationDuration(Format("{}", animationType)) : 0;
}

void CatControl::ResetAndPauseAnimation() {
    if (Init()) _skeleton->ResetAndPauseAnimation();
}

void CatControl::SetColor(Color color) {
    if (Init()) _skeleton->SetColor(color);
}

void CatControl::SetAlpha(float alpha) {
    if (Init()) _skeleton->SetAlpha(alpha);
}

Tween CatControl::DoFade(float targetAlpha, double duration, Ease ease) {
    if (!Init()) return {};
    _skeleton->GetOrAdd<CanvasGroup>()->SetIgnoreParentGroups(true);
    return _skeleton->DoFade(targetAlpha, duration, ease);
}

void OtherCatControl::PlayAnimate(bool isLoop) {
    if (Init()) _skeleton->PlayDefaultAnimation(true, isLoop);
}

void OtherCatControl::PlayAnimate(const std::string& animateName, bool isLoop) {
    if (Init()) _skeleton->PlayAnimation(animateName, true, isLoop);
}

} // namespace Zorvik
