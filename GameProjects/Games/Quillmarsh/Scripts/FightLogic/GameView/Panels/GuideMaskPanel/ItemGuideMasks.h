#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/BottomPropsPanel/PropItem.h"
#include "engine/ui/graphics/Image.h"

namespace Quillmarsh {

// Explains what a prop has just done.
class ItemMaskBase : public Component {
public:
    // The bubble.
    Ref<Transform> TipTextFitterContent;
    FIELDS(TipTextFitterContent)

    // Fades out and switches off, unless it is cancelled.
    Task<> PlayHideAnimate(CancellationToken token);

protected:
    void OnEnable() override { PlayShowAnimate(); }

private:
    void PlayShowAnimate();
};

// Also the magnifier's.
class MarkPenPropMask : public ItemMaskBase {
public:
    // Has the tutorial's overlay point at the magnifier's tile, in place of the mask's own bubble.
    void SetTipTextPosition(Vec3 position);
    Task<> Hide(CancellationToken token);

private:
    void OnDisable() override;
};

class BroomPropMask : public ItemMaskBase {
public:
    Task<> Hide(CancellationToken token) { return PlayHideAnimate(token); }
};

// Dims all but a copy of a prop's key, and asks for a tap on that.
class ItemClickEffectMask : public Component {
public:
    Ref<Image> MaskImage;
    Ref<Transform> ClickEffectNode;
    FIELDS(MaskImage, ClickEffectNode)

    // Takes the copy over, and puts it at that place in the world.
    void SetPropItem(Ref<PropItem> copy, ItemTypeEnum type, Vec3 position);
    Task<> PlayHideAnimate(CancellationToken token);
    // Destroys the copy.
    void ResetView();

private:
    void Awake() override { maskAlpha = MaskImage->Alpha(); }
    void OnDisable() override;
    void PlayShowAnimate();

    float maskAlpha = 1;
    Ref<PropItem> _propItem;
};

} // namespace Quillmarsh
