#pragma once
#include "Zorvik/Scripts/Views/ZorvHomeView/Lands.h"
#include "engine/ui/graphics/Image.h"

namespace Zorvik {

// The one set of effects, which goes to whichever stage has the focus.
class StageDynamicEffectPools : public Component {
    using Effect = Ref<SceneObject>;

public:
    Effect FirstCupEffect, SecondCupEffect, ThirdCupEffect, FirstFireworks, SecondFireworks, ThirdFireworks;
    Effect Bg_Blue_Back, Bg_Green_Back, Bg_Purple_Back, Bg_Yellow_Back;
    Effect Bg_Blue_Front, Bg_Green_Front, Bg_Purple_Front, Bg_Yellow_Front;
    FIELDS(FirstCupEffect, SecondCupEffect, ThirdCupEffect, FirstFireworks, SecondFireworks, ThirdFireworks,
           Bg_Blue_Back, Bg_Green_Back, Bg_Purple_Back, Bg_Yellow_Back, Bg_Blue_Front, Bg_Green_Front, Bg_Purple_Front,
           Bg_Yellow_Front)

    // The effects are its children at this time.
    void Init();
    // Takes them all back, switched off.
    void ResetView();

    // Only the first three ranks have these, and only with a pass.
    Effect FindCupEffect(int rank, int passCount) const;
    Effect FindFireworks(int rank, int passCount) const;
    Effect FindBackLaserLightEffect(ZorvikDefines::EnumMBTIType camp) const;
    Effect FindFrontLaserLightEffect(ZorvikDefines::EnumMBTIType camp) const;

private:
    std::vector<Effect> _effects;
};

// A stage's places for those effects.
class StageDynamicUI : public Component {
public:
    Ref<SceneObject> CupContainer, FireworksContainer, BackLaserLightContainer, FrontLaserLightContainer;
    Ref<Image> StageTopRepresentImage;
    FIELDS(CupContainer, FireworksContainer, BackLaserLightContainer, FrontLaserLightContainer, StageTopRepresentImage)

    // Each takes the place of the last, which may be the same and then runs on. Without an effect the place is empty.
    void SetCupEffect(Ref<SceneObject> effect) { ShowOnly(effect, CupContainer); }
    void SetFireworks(Ref<SceneObject> effect) { ShowOnly(effect, FireworksContainer); }
    void SetBackLaserLightEffect(Ref<SceneObject> effect) { ShowOnly(effect, BackLaserLightContainer); }
    void SetFrontLaserLightEffect(Ref<SceneObject> effect) { ShowOnly(effect, FrontLaserLightContainer); }

    void SetStageTopRepresentImage(ZorvikDefines::EnumMBTIType camp);
    void SetCupContainerVisible(bool isVisible) { CupContainer->SetActive(isVisible); }

private:
    static void ShowOnly(Ref<SceneObject> effect, Ref<SceneObject> container);
};

} // namespace Zorvik
