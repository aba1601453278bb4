#include "foundation/UI/CircleRawImage.h"
#include <cmath>

namespace AOT {

void CircleRawImage::SetSegments(int segments) {
    if (std::exchange(_segments, segments) != segments) MarkVerticesDirty();
}

void CircleRawImage::BuildMesh(MeshBuilder& mesh) {
    Rect rect = LocalRect();
    if (_segments < 1 || rect.width == 0 || rect.height == 0) return;
    auto vertex = [&](Vec2 point) {
        return Vertex{point, {point.x / rect.width + 0.5f, point.y / rect.height + 0.5f}};
    };

    mesh.Use(GetTexture());
    Vertex centre = vertex({}), previous = centre;
    for (int i = 0; i <= _segments; i++) {
        float angle = 2 * Pi * float(i) / float(_segments);
        Vertex rim = vertex(Vec2{std::cos(angle), std::sin(angle)} * rect.x);
        mesh.AddQuad(std::exchange(previous, rim), rim, centre, centre);
    }
}

} // namespace AOT
