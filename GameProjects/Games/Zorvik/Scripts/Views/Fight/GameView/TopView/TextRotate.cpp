/*
 * Squeezes each group of four vertices sideways about its own centre, more strongly towards the
 * top or the bottom edge.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/TopView/TextRotate.h"
#include "engine/ui/graphics/MeshBuilder.h"
#include <algorithm>

namespace Zorvik {

void TextRotate::ModifyMesh(MeshBuilder& mesh) {
    // A remainder of fewer than four vertices is left as it is.
    for (auto rest = mesh.Vertices(); rest.size() >= 4; rest = rest.subspan(4)) {
        auto quad = rest.first(4);
        float centre = 0, bottom = quad[0].position.y, top = bottom;
        for (auto& corner : quad) {
            centre += corner.position.x / 4;
            bottom = std::min(bottom, corner.position.y);
            top = std::max(top, corner.position.y);
        }
        for (auto& corner : quad) {
            // A quad with almost no height counts as halfway up, which avoids a division by nearly
            // zero.
            float height = top - bottom < 0.001f ? 0.5f : (corner.position.y - bottom) / (top - bottom);
            // With a strength of 0.3 and bottomNearTopFar set, the bottom keeps its full width and
            // the top gets 0.7 of it.
            float factor = 1 - perspectiveStrength * (bottomNearTopFar ? height : 1 - height);
            corner.position.x = centre + (corner.position.x - centre) * factor;
        }
    }
}

} // namespace Zorvik
