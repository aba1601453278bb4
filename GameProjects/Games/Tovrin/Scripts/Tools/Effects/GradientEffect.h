#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/ui/graphics/MeshBuilder.h"
#include "engine/ui/graphics/MeshEffect.h"

namespace VoskarBite {

using namespace Engine;

// Replaces the colours of a graphic's vertices by ones that run from its bottom to its top, or from left to right.
class GradientEffect : public MeshEffect {
public:
    bool IsVertical = true;
    Color topColor, bottomColor{0, 0, 0}, leftColor, rightColor{0, 0, 0};
    FIELDS(IsVertical, topColor, bottomColor, leftColor, rightColor)

    void ModifyMesh(MeshBuilder& mesh) override {
        auto share = [](float offset, float length) { return length > 0 ? offset / length : 0; };
        Rect bounds = mesh.Bounds();
        for (auto& vertex : mesh.Vertices())
            vertex.color = IsVertical ? Lerp(bottomColor, topColor, share(vertex.position.y - bounds.y, bounds.height))
                                      : Lerp(leftColor, rightColor, share(vertex.position.x - bounds.x, bounds.width));
    }
};

} // namespace VoskarBite
