#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PropsDrawPanel/FrozenEffectUI.h"
#include "engine/motion/Tween.h"

namespace Quillmarsh {

// The layer over the board on which the props show: the part PropsDrawPanel.
class PropsDrawPanel : public Component {
public:
    // Where the gramophone lands.
    Ref<Transform> GramophoneTargetPos;
    Ref<SceneObject> GramophoneTargetEffect, BroomTargetEffect;
    Ref<FrozenEffectUI> FrozenTargetEffect;
    Ref<Transform> LeftCloud, RightCloud;
    FIELDS(GramophoneTargetPos, GramophoneTargetEffect, BroomTargetEffect, FrozenTargetEffect, LeftCloud, RightCloud)

    // Hides every effect.
    void ResetView();

    // An effect rides on the icon; without one it is hidden.
    void ShowGramophoneEffect(Ref<Transform> icon) { Carry(GramophoneTargetEffect, icon); }
    void ShowBroomEffect(Ref<Transform> icon) { Carry(BroomTargetEffect, icon); }
    // Closes the clouds over the screen and holds them a moment, or parts them. It replaces the call before.
    Tween PlayCloudTween(bool isForward);

private:
    void Carry(Ref<SceneObject> effect, Ref<Transform> icon);
    void ShowClouds(bool isShown);
};

} // namespace Quillmarsh
