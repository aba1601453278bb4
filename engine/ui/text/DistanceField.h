#pragma once
#include "engine/core/Geometry.h"
#include <cstdint>
#include <vector>

namespace Engine {

// A straight piece of a closed outline.
struct Edge {
    Vec2 from, to;
};

// A shape as the distance of each pixel from its outline, as Texture::CreateDistanceField describes it.
struct DistanceField {
    // Of the lower left corner, in the outline's space.
    int left = 0, bottom = 0;
    int width = 0, height = 0;
    // Rows from the top.
    std::vector<uint8_t> values;

    // The outline is in pixels, filled where it winds; `grow` moves it outwards. Empty for no edges.
    static DistanceField Of(const std::vector<Edge>& outline, float grow = 0);
};

} // namespace Engine
