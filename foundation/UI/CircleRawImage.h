#pragma once
#include "engine/ui/graphics/RawImage.h"
#include "foundation/FoundationModule.h"

namespace AOT {

// A disc around the pivot that reaches the rectangle's left edge, textured as if the picture covered the rectangle.
class CircleRawImage : public RawImage {
public:
    int Segments() const { return _segments; }
    void SetSegments(int segments);

    FIELDS_OF(RawImage, _segments)

protected:
    void BuildMesh(MeshBuilder& mesh) override;

private:
    int _segments = 26;
};

} // namespace AOT
