#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/ui/graphics/MeshEffect.h"

namespace Zorvik {

// Narrows each character of the text on its object towards one edge, so that it seems to lean away.
class TextRotate : public MeshEffect {
public:
    // 0 changes nothing, 1 narrows to a point.
    float perspectiveStrength = 0.3f;
    bool bottomNearTopFar = true;
    FIELDS(perspectiveStrength, bottomNearTopFar)

    // After a change of those.
    void ApplyPerspectiveEffect() { MarkVerticesDirty(); }
    void ModifyMesh(MeshBuilder& mesh) override;
};

} // namespace Zorvik
