/*
 * Builds the disc from equal segments, each an opaque slice from the centre and a strip outside it
 * that fades to nothing.
 */
#include "foundation/UI/CircleRawImage.h"
#include <cmath>

namespace AOT {

// More would look no rounder.
constexpr int MostSegments = 1000;

void CircleRawImage::SetSegments(int segments) {
    if (std::exchange(_segments, segments) != segments) MarkVerticesDirty();
}

void CircleRawImage::BuildMesh(MeshBuilder& mesh) {
    Rect rect = LocalRect();
    int segments = std::min(_segments, MostSegments);
    if (segments < 1 || rect.width == 0 || rect.height == 0) return;
    auto vertex = [&](int step, float radius, float alpha = 1) {
        float angle = 2 * Pi * float(step) / float(segments);
        // The minus puts step 0 at the left edge.
        Vec2 point = Vec2{std::cos(angle), std::sin(angle)} * -radius;
        return Vertex{point, {point.x / rect.width + 0.5f, point.y / rect.height + 0.5f}, {.a = alpha}};
    };
    // The rim fades out over one pixel, or it would be jagged.
    float inner = -rect.x - 0.5f / PixelsPerUnit(), outer = -rect.x + 0.5f / PixelsPerUnit();

    mesh.Use(GetTexture());
    for (int step = 0; step < segments; step++) {
        Vertex from = vertex(step, inner), to = vertex(step + 1, inner), centre = vertex(0, 0);
        // The centre given twice makes the quad a triangle.
        mesh.AddQuad(from, to, centre, centre);
        mesh.AddQuad(from, to, vertex(step + 1, outer, 0), vertex(step, outer, 0));
    }
}

} // namespace AOT
