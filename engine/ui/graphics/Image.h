#pragma once
#include "engine/render/Sprite.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/layout/Layout.h"

namespace Engine {

// Which part FillAmount shows: from an edge, or round the centre from the top.
ENUM(FillMethod, FromLeft, FromRight, FromBottom, FromTop, Clockwise, Anticlockwise)

// A sprite stretched over the rectangle; without a sprite, plain colour.
class Image : public Graphic, public ILayoutElement {
public:
    const Held<Sprite>& GetSprite() const { return _sprite; }
    void SetSprite(Held<Sprite> sprite);
    // Shown in place of the sprite for as long as it is set.
    void SetOverrideSprite(Held<Sprite> sprite);
    const Held<Sprite>& ShownSprite() const { return _overrideSprite ? _overrideSprite : _sprite; }

    // Keeps the sprite's border unstretched. It shrinks, in proportion, where the rectangle is too small for it.
    void SetSliced(bool sliced);

    // The share that is shown, in 0..1; the rest is cut off.
    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float amount);
    void SetFillMethod(FillMethod method);

    // Gives the rectangle the sprite's size; nothing without a sprite.
    void SetNativeSize();
    SizeWish Measure(int axis) override;

    FIELDS_OF(Graphic, _sprite, _sliced, _preserveAspect, _fillAmount, _fillMethod)

protected:
    void OnEnable() override { Layout::MarkDirty(*Owner()); }
    void OnDisable() override { Layout::MarkDirty(*Owner()); }
    void BuildMesh(MeshBuilder& mesh) override;
    Rect PictureRegion() const override;

private:
    void ChangeSprite(Held<Sprite>& slot, Held<Sprite> sprite);
    Rect DrawnArea() const;

    Held<Sprite> _sprite, _overrideSprite;
    bool _sliced = false;
    // Fits the sprite inside the rectangle without distorting it.
    bool _preserveAspect = false;
    float _fillAmount = 1;
    FillMethod _fillMethod = FillMethod::FromLeft;
};

} // namespace Engine
