/*
 * Tints vertices by their place in the bounds of the whole mesh.
 */
#include "engine/ui/graphics/Gradient.h"

namespace Engine {

void Gradient::SetColors(Color from, Color to) {
    _from = from;
    _to = to;
    MarkVerticesDirty();
}

void Gradient::ModifyMesh(MeshBuilder& mesh) {
    Rect bounds = mesh.Bounds();
    // Leaves a flat mesh untinted, as its extent would be a zero divisor.
    if (bounds.width <= 0 || bounds.height <= 0) return;
    for (auto& vertex : mesh.Vertices()) {
        // Y grows upward, so the top gives 0 and takes the first colour.
        float along = _horizontal ? (vertex.position.x - bounds.x) / bounds.width
                                  : (bounds.Max().y - vertex.position.y) / bounds.height;
        vertex.color = vertex.color * Lerp(_from, _to, along);
    }
}

} // namespace Engine
