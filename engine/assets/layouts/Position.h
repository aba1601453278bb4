#pragma once
#include "engine/core/Geometry.h"
#include <array>
#include <optional>
#include <string_view>

namespace Engine {
class Transform;
}

namespace Engine::Layouts {

// Gathers the attributes that place an object, whatever their order, and then sets its transform.
class Position {
public:
    // False for an attribute that is not about placement. Raises an Error for a bad value.
    bool Take(std::string_view name, std::string_view value);
    // The natural size counts where none was stated.
    void ApplyTo(Transform& transform, Vec2 naturalSize) const;

private:
    struct Axis {
        float anchorMin = 0.5, anchorMax = 0.5, offset = 0;
        // `low` and `high` are distances from the parent's edges.
        std::optional<float> pivot, size, low, high;
        bool fills = false;
    };

    void TakeAnchor(std::string_view value);
    void TakeFill(std::string_view value);
    Axis WithMargins(int axis) const;

    std::array<Axis, 2> _axes;
    std::optional<Margins> _margins;
    Vec3 _scale{1, 1, 1}, _rotation;
    float _z = 0;
};

} // namespace Engine::Layouts
