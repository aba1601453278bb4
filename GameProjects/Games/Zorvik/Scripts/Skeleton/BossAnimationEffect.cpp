/*
 * Switches the particles of a boss's animation on and off, and runs the bullets and hits of its
 * attack. PlayAttackEffect grows both pools to the number of targets and Drop sends a bullet to
 * each; when the flight completes, the bullet goes off and a hit is played. The active flag of an
 * object tells whether it is in use, and a tween carries its particle system as id, so SwitchOff
 * ends both together.
 */
#include "Zorvik/Scripts/Skeleton/BossAnimationEffect.h"
#include "engine/motion/Tweens.h"
#include "engine/render/Screen.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Zorvik {

namespace {

void SwitchOn(Ref<ParticleSystem> effect) {
    effect->Owner()->SetActive(true);
    effect->Play();
}

// Also ends a bullet's flight and a hit's timer, which would else cut its next use short.
void SwitchOff(Ref<ParticleSystem> effect) {
    if (!effect) return;
    Tweens::Kill(effect);
    effect->Stop(ParticleStop::StopEmittingAndClear);
    effect->Owner()->SetActive(false);
}

// Pools only grow: with two copies and three targets one copy is added. Without a template the
// pool stays as it is.
void GrowPool(std::vector<Ref<ParticleSystem>>& pool, Ref<ParticleSystem> original, size_t count) {
    while (original && pool.size() < count)
        SwitchOff(pool.emplace_back(Instantiate(original, original->Owner()->Parent())));
}

} // namespace

void BossAnimationEffect::Play() {
    for (auto& effect : _effectList)
        if (effect) SwitchOn(effect);
}

void BossAnimationEffect::Stop() { std::ranges::for_each(_effectList, SwitchOff); }

void BossAnimationEffect::OnDisable() {
    Stop();
    std::ranges::for_each(_bulletEffectPool, SwitchOff);
    std::ranges::for_each(_bulletHitEffectPool, SwitchOff);
}

void BossAnimationEffect::PlayAttackEffect(const std::vector<Ref<Transform>>& targets, float duration) {
    if (targets.empty()) return;
    if (!_bulletEffect) return Log::Error(this, "PlayAttackEffect _bulletEffect is null!");
    GrowPool(_bulletEffectPool, _bulletEffect, targets.size());
    GrowPool(_bulletHitEffectPool, _bulletHitEffect, targets.size());
    // An empty target is skipped but keeps its index, so bullet and target stay paired.
    for (size_t index = 0; index < targets.size(); ++index)
        if (targets[index]) Drop(_bulletEffectPool[index], targets[index], duration);
}

void BossAnimationEffect::Drop(Ref<ParticleSystem> bullet, Ref<Transform> target, float duration) {
    SwitchOff(bullet);
    auto place = bullet->GetTransform();
    Vec3 above = place->Parent()->ToLocal(target->Position());
    // The bullet starts level with the target in the parent's space: for a target at x -200 and a
    // screen 1280 high, at (-200, 640).
    place->SetLocalPosition({above.x, Screen::Height() / 2.f, place->LocalPosition().z});
    SwitchOn(bullet);
    // The end of the flight is fixed here. The hit asks for the target's place anew, and takes the
    // bullet's if the target has gone meanwhile.
    Tweens::Move(place, target->Position(), duration).SetEase(Ease::InQuad).SetId(bullet).OnComplete([=, this] {
        SwitchOff(bullet);
        PlayBulletHitEffect((target ? target : place)->Position());
    });
}

void BossAnimationEffect::PlayBulletHitEffect(Vec3 position) {
    if (_bulletHitEffectPool.empty()) return;
    auto idle = std::ranges::find_if(_bulletHitEffectPool, [](auto& hit) { return !hit->Owner()->ActiveSelf(); });
    // When every hit is busy, the first is cut short and used again.
    auto hit = idle == _bulletHitEffectPool.end() ? _bulletHitEffectPool.front() : *idle;
    SwitchOff(hit);
    hit->GetTransform()->SetPosition(position);
    SwitchOn(hit);
    Tweens::After(hit, hit->Duration, [hit] { SwitchOff(hit); }).SetClock(Clock::Real);
}

} // namespace Zorvik
