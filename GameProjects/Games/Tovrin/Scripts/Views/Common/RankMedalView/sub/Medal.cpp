/*
 * Puts a tier's layout under the showcase, replacing the one before it, and switches the promotion
 * effects on and off.
 */
#include "Tovrin/Scripts/Views/Common/RankMedalView/sub/Medal.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Template.h"

namespace Tovrin {

void Medal::SetMedalResource(const std::string& address) {
    if (_asset && _asset.Address() == address) return;
    DestroyNow(_art);
    _asset = Assets::Load<Template>(address);
    if (auto art = _asset.Get<Template>()) _art = art->Instantiate(Showcase);
}

void Medal::UpgradePlayAnimation() {
    // Hiding the effects first makes a second promotion start them anew, since one that is already
    // shown would not be shown again.
    UpgradeInit();
    // Effects play when they are shown.
    for (auto& effect : _badgeParticleEffects) effect->Owner()->SetActive(true);
}

void Medal::UpgradeInit() {
    for (auto& effect : _badgeParticleEffects) effect->Owner()->SetActive(false);
}

} // namespace Tovrin
