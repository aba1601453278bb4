/*
 * Plays a boss's animations one at a time, each with its effect, and falls back to the default.
 * _state names the animation in progress and is none once a single play has ended or the figure
 * was stopped. PlayAnimate sets it, the skeleton's completion callback clears it, and
 * ReturnToDefault goes through PlayAnimate again.
 */
#include "Zorvik/Scripts/Skeleton/BossControl.h"
#include "Zorvik/Scripts/Skeleton/BossAnimationEffect.h"
#include "foundation/Log.h"

namespace Zorvik {

void BossControl::OnInit() {
    Keep(
        _skeleton->SetCompleteCallback([this](auto&, const TrackEntry& entry) { OnSkeletonAnimationComplete(entry); }));
    // EffectOf finds the first effect of a type, so a second one of the same type differs from it
    // and is logged; it would never be played.
    for (auto& effect : _effectList)
        if (effect && EffectOf(effect->AnimationType()) != effect)
            Log::Error(this, "Init AnimationType:", effect->AnimationType(), "have many effect!");
}

void BossControl::SetData(std::string bossRes, AssetHandle assetHandle) {
    _bossRes = std::move(bossRes);
    _assetHandle = std::move(assetHandle);
    Init();
}

void BossControl::OnEnable() {
    if (_state == EAnimationType::none) ReturnToDefault();
}

void BossControl::OnDestroy() {
    _bossRes.clear();
    _assetHandle.Release();
}

Ref<SkeletonGraphic> BossControl::SkeletonGraphic() const { return _skeleton ? _skeleton->Animation() : nullptr; }

Ref<BossAnimationEffect> BossControl::EffectOf(EAnimationType type) const {
    for (auto& effect : _effectList)
        if (effect && effect->AnimationType() == type) return effect;
    return {};
}

void BossControl::PlayAnimate(EAnimationType animationType, bool isLoop) {
    std::string name = Format("{}", animationType);
    // An animation that the rig lacks leaves the present one and its effect running.
    if (!Init() || !_skeleton->IsHaveAnimation(name) || animationType == _state) return;
    if (_stateEffect) _stateEffect->Stop();
    _state = animationType;
    _stateEffect = EffectOf(animationType);
    if (_stateEffect) _stateEffect->Play();
    _skeleton->PlayAnimation(name, true, isLoop);
}

void BossControl::SetDefaultAnimation(EAnimationType defaultAnimationType) {
    auto previous = std::exchange(_defaultAnimationType, defaultAnimationType);
    // With idle as state and old default, a new default shows at once. During an attack it waits
    // until the attack has completed.
    if (_state == EAnimationType::none || _state == previous) ReturnToDefault();
}

void BossControl::ReturnToDefault() {
    if (_defaultAnimationType != EAnimationType::none) PlayAnimate(_defaultAnimationType, true);
}

void BossControl::OnSkeletonAnimationComplete(const TrackEntry& entry) {
    bool hasEnded = !entry.loop;
    // Cleared first, or PlayAnimate would refuse a default equal to the animation that has just
    // ended.
    if (hasEnded) _state = EAnimationType::none;
    Guard([&] { _onSkeletonComplete(*this, ParseEnum<EAnimationType>(entry.Name()).value(), entry); });
    // The listener may have destroyed the boss.
    if (hasEnded && !IsDestroyed()) ReturnToDefault();
}

void BossControl::StopAnimate() {
    // Otherwise the stopped animation would count as in progress and could not be played again.
    _state = EAnimationType::none;
    FigureControl::StopAnimate();
}

float BossControl::GetAnimationDuration(EAnimationType type) {
    return Init() ? _skeleton->GetAnimationDuration(Format("{}", type)) : 0;
}

void BossControl::PlayAttackEffect(const std::vector<Ref<Transform>>& targets, float duration) {
    if (auto effect = EffectOf(EAnimationType::attack)) effect->PlayAttackEffect(targets, duration);
}

} // namespace Zorvik
