#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/ui/graphics/ParticleSystem.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// Answers every touch, wherever it lands, with a burst and the click sound.
class GlobalClickView : public BaseView {
public:
    Ref<ParticleSystem> ClickEffect;
    FIELDS(ClickEffect)

private:
    static constexpr size_t MaxIdleEffects = 20;

    void Update() override;
    Task<> Burst(Vec2 position);

    std::vector<Ref<ParticleSystem>> _idleEffects;
};

class GlobalClickMediator : public MediatorOf<GlobalClickView> {};

} // namespace Tovrin
