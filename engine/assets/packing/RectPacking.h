#pragma once
#include <optional>
#include <span>
#include <vector>

namespace Engine {

// Rectangles laid side by side, in pixels from the top left.
struct RectPacking {
    struct Size {
        int width, height;
    };
    struct Corner {
        int x, y;
    };

    // In the order of the sizes; none for those that found no room.
    std::vector<std::optional<Corner>> corners;
    // What they take together.
    int width = 0, height = 0;

    // As many as fit within `limit`, the tallest first; when all do, on as small an area as can be found.
    static RectPacking Of(std::span<const Size> sizes, Size limit);
    bool HoldsAll() const;
};

} // namespace Engine
