/*
 * Converts an event's current and press positions from screen pixels into a rectangle's own space,
 * by way of HitTest.
 */
#include "engine/ui/input/PointerHandler.h"
#include "engine/ui/graphics/HitTest.h"

namespace Engine {

std::optional<Vec2> PointerEvent::PositionIn(const Transform& rectangle) const {
    return HitTest::ScreenToLocal(rectangle, position);
}

std::optional<Vec2> PointerEvent::PressPositionIn(const Transform& rectangle) const {
    return HitTest::ScreenToLocal(rectangle, pressPosition);
}

} // namespace Engine
