#pragma once
#include "Tovrin/Scripts/GameContext/Config/EElfAnimationType.h"
#include "Tovrin/Scripts/Skeleton/ElfSkeleton.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Tovrin {

// What plays behind or before a sprite. It starts afresh whenever it is shown.
class ElfEffect : public Component {
public:
    void Play();
    void Stop();
    FIELDS(_skeletonEffects, _particleEffects)

private:
    void OnEnable() override { Play(); }
    void OnDisable() override { Stop(); }

    std::vector<Ref<Orbel::Kit::SkeletonExtension::SkeletonGraphicControl>> _skeletonEffects;
    std::vector<Ref<ParticleSystem>> _particleEffects;
};

// The root of an animation asset: one sprite doing one thing. Skeleton and effects may be absent.
class ElfActionVisual : public Component {
public:
    void Init();
    void SetData(std::string elfCode, EElfAnimationType animationType);
    void PlayEffect();
    void StopEffect();

    const std::string& ElfCode() const { return _elfCode; }
    EElfAnimationType AnimationType() const { return _animationType; }
    Ref<ElfSkeleton> Skeleton() const { return _skeleton; }
    FIELDS(_skeleton, _backEffect, _frontEffect)

private:
    std::string _elfCode;
    EElfAnimationType _animationType = EElfAnimationType::none;
    Ref<ElfSkeleton> _skeleton;
    Ref<ElfEffect> _backEffect, _frontEffect;
};

} // namespace Tovrin
