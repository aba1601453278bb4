#pragma once
#include "engine/ui/graphics/RawImage.h"
#include "foundation/FoundationModule.h"

namespace AOT {

// A raw image with rounded corners and a border. What is rounded off takes no touches.
class RoundConorRawImage : public RawImage {
public:
    // The radii at the bottom left, bottom right, top right and top left.
    Vec4 Corner4() const { return _corner4; }
    void SetCorner4(Vec4 radii) { Set(_corner4, radii); }
    // Fades picture and border together, on top of the colour's alpha, which Graphic::SetAlpha sets.
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha) { Set(_alpha, alpha); }
    float BorderWidth() const { return _borderWidth; }
    void SetBorderWidth(float width) { Set(_borderWidth, width); }
    Color BorderColor() const { return _borderColor; }
    void SetBorderColor(Color color) { Set(_borderColor, color); }

    bool Raycast(Vec2 screenPoint) override;

    FIELDS_OF(RawImage, _corner4, _alpha, _borderWidth, _borderColor)

protected:
    void Awake() override;
    void UpdateMaterial() override;

private:
    template <class T> void Set(T& field, T value) {
        field = value;
        UpdateMaterial();
    }
    bool IsRoundedOff(Vec2 localPoint) const;

    Vec4 _corner4{4, 4, 4, 4};
    float _alpha = 1, _borderWidth = 1;
    Color _borderColor{0, 0, 0, 1};
    // Not a field: a copy must not write into its original's.
    Held<Material> _ownMaterial;
};

} // namespace AOT
