#pragma once
#include "Zorvik/Scripts/Skeleton/BossControl.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Zorvik {

// The particles that go with one of a boss's animations, and for the attack its bullets.
class BossAnimationEffect : public Component {
public:
    EBossAnimationType AnimationType() const { return _animationType; }
    const std::vector<Ref<ParticleSystem>>& EffectList() const { return _effectList; }
    Ref<ParticleSystem> BulletEffect() const { return _bulletEffect; }
    Ref<ParticleSystem> BulletHitEffect() const { return _bulletHitEffect; }

    void Play();
    void Stop();
    // A bullet falls straight down on each target, and bursts there.
    void PlayAttackEffect(const std::vector<Ref<Transform>>& targets, float duration);

    FIELDS(_animationType, _effectList, _bulletEffect, _bulletHitEffect)

private:
    void OnDisable() override;
    void Drop(Ref<ParticleSystem> bullet, Ref<Transform> target, float duration);
    void PlayBulletHitEffect(Vec3 position);

    EBossAnimationType _animationType = EBossAnimationType::none;
    std::vector<Ref<ParticleSystem>> _effectList;
    // Templates, switched off.
    Ref<ParticleSystem> _bulletEffect, _bulletHitEffect;
    std::vector<Ref<ParticleSystem>> _bulletEffectPool, _bulletHitEffectPool;
};

} // namespace Zorvik
