#pragma once
#include "engine/scene/Transform.h"
#include <algorithm>
#include <cmath>

namespace Engine {

// The upright box around some points.
class Extent {
public:
    // Around a rectangle, in world units.
    static Rect InWorld(const Transform& rectangle) {
        Extent extent;
        for (Vec3 corner : rectangle.WorldCorners()) extent.Add(corner.XY());
        return extent.Box();
    }

    void Add(Vec2 point) {
        _min = {std::min(_min.x, point.x), std::min(_min.y, point.y)};
        _max = {std::max(_max.x, point.x), std::max(_max.y, point.y)};
    }
    Rect Box() const { return _min.x <= _max.x ? Rect::Between(_min, _max) : Rect{}; }

private:
    Vec2 _min{INFINITY, INFINITY}, _max{-INFINITY, -INFINITY};
};

} // namespace Engine
