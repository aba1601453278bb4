#pragma once
#include "Zorvik/Scripts/Skeleton/FigureControl.h"
#include "engine/assets/AssetHandle.h"
#include "engine/core/Slot.h"

namespace Zorvik {

class BossAnimationEffect;

// The names are those of the rigs' animations.
ENUM(EBossAnimationType, none, idle, entrance, readytoattack, attack, hitted, dead, paralyzed, all = 99)
ENUM(EBossStageType, none, stage1, stage2, stage3, stage4, stage_all = 99)

// The root of a boss's figure, which LoadBossSkeletonCommand loads. The boss stands on the root's position, and is up
// to 480 wide and 350 high.
class BossControl : public FigureControl {
public:
    using EAnimationType = EBossAnimationType;
    using EBossStageType = Zorvik::EBossStageType;
    using CompleteCallback = std::function<void(BossControl&, EAnimationType, const TrackEntry&)>;

    // It keeps the handle until it is destroyed.
    void SetData(std::string bossRes, AssetHandle assetHandle);
    const std::string& BossRes() const { return _bossRes; }
    void SetBossRes(std::string bossRes) { _bossRes = std::move(bossRes); }
    Ref<Engine::SkeletonGraphic> SkeletonGraphic() const;

    // With its effect. The animation that is in progress is not restarted.
    void PlayAnimate(EAnimationType animationType, bool isLoop);
    // It loops whenever no other plays. With `none` a single play stays in its last pose.
    void SetDefaultAnimation(EAnimationType defaultAnimationType);
    EAnimationType DefaultAnimationType() const { return _defaultAnimationType; }
    // The effect runs on.
    void StopAnimate() override;
    float GetAnimationDuration(EAnimationType type);
    // Replaces the one before. It is told after every pass of a loop too.
    void SetCompleteCallback(CompleteCallback action) { _onSkeletonComplete = std::move(action); }

    // A bullet falls on each target. The attack's animation is the caller's to play.
    void PlayAttackEffect(const std::vector<Ref<Transform>>& targets, float duration);

    FIELDS_OF(FigureControl, _defaultAnimationType, _effectList)

private:
    void OnEnable() override;
    void OnDestroy() override;

    void OnInit() override;
    Ref<BossAnimationEffect> EffectOf(EAnimationType type) const;
    void ReturnToDefault();
    void OnSkeletonAnimationComplete(const TrackEntry& entry);

    EAnimationType _defaultAnimationType = EAnimationType::none;
    std::vector<Ref<BossAnimationEffect>> _effectList;

    std::string _bossRes;
    AssetHandle _assetHandle;
    EAnimationType _state = EAnimationType::none;
    Ref<BossAnimationEffect> _stateEffect;
    Slot<BossControl&, EAnimationType, const TrackEntry&> _onSkeletonComplete;
};

} // namespace Zorvik
