#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordGridStagePanel/WordState.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/ParticleSystem.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// How a tile looks and moves in each of its states.
class WordItemAnimation : public Component {
public:
    // Holds the images and the texts, which so move as one.
    Ref<Transform> BlockImageNode;
    Ref<Image> NormalImage, TipImage, SelectImage, MagnifierImage;
    Ref<Text> WordText, WordLevelText;
    Ref<SceneObject> EffectNode;
    Ref<ParticleSystem> DestroyEffect;
    Color baseColor, whiteColor;
    FIELDS(BlockImageNode, NormalImage, TipImage, SelectImage, MagnifierImage, WordText, WordLevelText, EffectNode,
           DestroyEffect, baseColor, whiteColor)

    // Ends the look before, but for a shake, which runs out.
    void PlayLevelWordAnim(WordState state);

private:
    void OnDisable() override;
    // Still, with the images and the colour of that state.
    void UpdateBlockImageView(WordState state);
    void PlayTip();
    void PlaySelected();
    void PlayMagnifier();
    void PlayUnSelected();
    void PlayDestroy();
};

} // namespace Quillmarsh
