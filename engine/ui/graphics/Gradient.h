#pragma once
#include "engine/ui/graphics/MeshEffect.h"

namespace Engine {

// Multiplies a graphic by colours that change from the top of its mesh to the bottom, or from left to right.
class Gradient : public MeshEffect {
public:
    void SetColors(Color from, Color to);
    void ModifyMesh(MeshBuilder& mesh) override;

    FIELDS(_from, _to, _horizontal)

private:
    Color _from, _to;
    bool _horizontal = false;
};

} // namespace Engine
