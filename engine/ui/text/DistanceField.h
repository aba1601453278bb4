#pragma once
#include "engine/core/Geometry.h"
#include <cstdint>
#include <vector>

namespace Engine {

// A straight piece of a closed outline.
struct Edge {
    Vec2 from, to;
};

// A shape as the distance of each pixel from its outline, which stays sharp at any magnification: 128 on the outline,
// 255 from `Spread` pixels inside, 0 from as far outside.
struct DistanceField {
    static constexpr int Spread = 5;

    // Of the lower left corner, in the outline's space.
    int left = 0, bottom = 0;
    int width = 0, height = 0;
    // Rows from the top.
    std::vector<uint8_t> values;

    // The outline is in pixels, filled where it winds; `grow` moves it outwards. Empty for no edges.
    static DistanceField Of(const std::vector<Edge>& outline, float grow = 0);
};

} // namespace Engine
