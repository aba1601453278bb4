#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/assets/AssetHandle.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Tovrin {

// The picture of a tier.
class Medal : public Component {
public:
    Ref<SceneObject> Showcase;
    Ref<CanvasGroup> GroupAlpha;
    FIELDS(Showcase, GroupAlpha, _badgeParticleEffects)

    int LevelId = 0;

    // The address of a layout. The one that shows already stays.
    void SetMedalResource(const std::string& address);
    // Plays the effects of a promotion, and ends them.
    void UpgradePlayAnimation();
    void UpgradeInit();

private:
    void OnEnable() override { UpgradeInit(); }

    std::vector<Ref<ParticleSystem>> _badgeParticleEffects;
    AssetHandle _asset;
    Ref<SceneObject> _art;
};

} // namespace Tovrin
