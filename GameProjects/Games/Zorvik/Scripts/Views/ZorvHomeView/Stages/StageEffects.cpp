/*
 * Lends one set of effect objects to a stage by changing their parents. The pool picks an effect
 * by rank or camp, a stage's container takes it in through ShowOnly, and ResetView brings it home.
 * Init must run before the first loan, while the effects are still the pool's children.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Stages/StageEffects.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

namespace {

// Rank 2 with 5 passes gives effects[1]; rank 4, or rank 1 without a pass, gives null, which
// empties the container.
Ref<SceneObject> ForPodium(int rank, int passCount, const std::array<Ref<SceneObject>, 3>& effects) {
    return passCount > 0 && rank >= 1 && rank <= 3 ? effects[rank - 1] : nullptr;
}

} // namespace

void StageDynamicEffectPools::Init() {
    _effects = Owner()->Children();
    ResetView();
}

void StageDynamicEffectPools::ResetView() {
    // This goes by the list kept since Init, because a lent effect is no longer among the owner's
    // children.
    for (auto& effect : _effects) {
        effect->SetActive(false);
        if (effect->Parent() != Owner()) effect->SetParent(Owner());
    }
}

Ref<SceneObject> StageDynamicEffectPools::FindCupEffect(int rank, int passCount) const {
    return ForPodium(rank, passCount, {FirstCupEffect, SecondCupEffect, ThirdCupEffect});
}

Ref<SceneObject> StageDynamicEffectPools::FindFireworks(int rank, int passCount) const {
    return ForPodium(rank, passCount, {FirstFireworks, SecondFireworks, ThirdFireworks});
}

Ref<SceneObject> StageDynamicEffectPools::FindBackLaserLightEffect(ZorvikDefines::EnumMBTIType camp) const {
    return OfLand(camp, std::array{Bg_Blue_Back, Bg_Green_Back, Bg_Purple_Back, Bg_Yellow_Back});
}

Ref<SceneObject> StageDynamicEffectPools::FindFrontLaserLightEffect(ZorvikDefines::EnumMBTIType camp) const {
    return OfLand(camp, std::array{Bg_Blue_Front, Bg_Green_Front, Bg_Purple_Front, Bg_Yellow_Front});
}

void StageDynamicUI::ShowOnly(Ref<SceneObject> effect, Ref<SceneObject> container) {
    // The effect moves in first, so that the loop finds it and switches it on. A null effect
    // matches no child, and all go dark.
    if (effect && effect->Parent() != container) effect->SetParent(container);
    for (auto& child : container->Children()) child->SetActive(child == effect);
}

void StageDynamicUI::SetStageTopRepresentImage(ZorvikDefines::EnumMBTIType camp) {
    MethodExtension::UpdateImageSprite(StageTopRepresentImage,
                                       "marrow_beck_pve_home_represent_" + ToLower(EnumName(camp)));
}

} // namespace Zorvik
