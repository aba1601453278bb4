/*
 * Draws the image with a material of its own, made in Awake and refilled by UpdateMaterial, and
 * tests touches against the same corner radii.
 */
#include "foundation/UI/RoundConorRawImage.h"
#include "engine/render/Material.h"
#include "engine/ui/graphics/HitTest.h"

namespace AOT {

bool RoundConorRawImage::Raycast(Vec2 screenPoint) {
    auto point = HitTest::ScreenToLocal(*GetTransform(), screenPoint);
    // A point that cannot be converted is left to the base class to judge.
    return !(point && IsRoundedOff(*point)) && RawImage::Raycast(screenPoint);
}

void RoundConorRawImage::Awake() {
    RawImage::Awake();
    _ownMaterial = Material::Create(Shaders::RoundedCorners);
    SetMaterial(_ownMaterial);
    UpdateMaterial();
}

void RoundConorRawImage::UpdateMaterial() {
    // Setters may be called before Awake; their values stay in the fields until it writes them
    // all.
    if (!_ownMaterial) return;
    _ownMaterial->SetVector("_RoundedCorner", _corner4);
    _ownMaterial->SetFloat("_Alpha", _alpha);
    _ownMaterial->SetFloat("_BorderWidth", _borderWidth);
    _ownMaterial->SetColor("_BorderColor", _borderColor);
    _ownMaterial->SetFloat("_Width", LocalRect().width);
    _ownMaterial->SetFloat("_Height", LocalRect().height);
}

bool RoundConorRawImage::IsRoundedOff(Vec2 localPoint) const {
    // By the point's distances from the corner's two edges.
    auto beyondArc = [](float x, float y, float radius) {
        // With a radius of 4, a point 1 from both edges is 4.24 from the arc's centre and so cut
        // off; at 2 it is 2.83 and stays.
        return x < radius && y < radius && Vec2{radius - x, radius - y}.Length() > radius;
    };
    auto [left, bottom] = localPoint - LocalRect().Min();
    auto [right, top] = LocalRect().Max() - localPoint;
    return beyondArc(left, bottom, _corner4.x) || beyondArc(right, bottom, _corner4.y) ||
           beyondArc(right, top, _corner4.z) || beyondArc(left, top, _corner4.w);
}

} // namespace AOT
