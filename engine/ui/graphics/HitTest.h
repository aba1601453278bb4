#pragma once
#include "engine/ui/graphics/Graphic.h"

// Between the screen and the interface. A rectangle finds its canvas, and so its camera, by itself. All answers come
// from the transforms as they are now, without a layout pass.
namespace Engine::HitTest {

// The graphics that take a touch at the point, the topmost first.
std::vector<Ref<Graphic>> All(Vec2 screenPoint);

// Whether the object is drawn, and nothing lies over it that is drawn, fills the screen and takes its touches.
bool IsUncovered(const SceneObject& object);

// In the rectangle's own space. None outside a canvas, and for a rectangle that is scaled to nothing or seen edge-on.
std::optional<Vec2> ScreenToLocal(const Transform& rectangle, Vec2 screenPoint);
// Outside a canvas: through the main camera; the point itself when there is none.
Vec2 LocalToScreen(const Transform& rectangle, Vec2 localPoint = {});
bool Contains(const Transform& rectangle, Vec2 screenPoint);
// The upright box around the rectangle, in screen pixels.
Rect ScreenRect(const Transform& rectangle);

} // namespace Engine::HitTest
