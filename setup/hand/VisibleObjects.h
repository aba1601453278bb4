#pragma once
#include "engine/core/Geometry.h"
#include "engine/scene/SceneObject.h"
#include "setup/SetupModule.h"
#include <string>
#include <vector>

// An object is visible when it, or something below it, is drawn or can be pressed on the screen: not switched off,
// faded out, scaled to nothing or scrolled away. That it may be covered does not count.
namespace Setup {

// A line for each, indented by its depth: `Title [24 80 300 72] "Hello"`, measured from the upper left corner.
// Controls add their state: (off), (selected).
std::vector<std::string> DescribeVisibleObjects();

// Whether a visible object has this name, end of its path or text.
bool IsVisible(std::string_view nameOrText);

// All of them, in the order of the tree.
std::vector<Ref<SceneObject>> FindVisible(std::string_view nameOrText);

// The screen point in the middle of the visible object with this name, end of its path ("Panel/Close") or text; of
// several, the last that a finger can reach. Raises an Error when there is none, or all are covered.
Vec2 WhereToTap(std::string_view nameOrText);
// Where a finger goes that is down already: that may be where all are covered, as by what it drags.
Vec2 WhereToSlide(std::string_view nameOrText);

// A screen point on each object that handles presses, clicks or drags; it may be covered.
std::vector<std::pair<Ref<SceneObject>, Vec2>> VisibleHandlers();
// The end of the path of what would take a tap at the point, else the point itself.
std::string NameAt(Vec2 point);
// What would take a tap at the point away from the object; absent when nothing would.
Ref<SceneObject> CoverOf(const SceneObject& object, Vec2 point);

} // namespace Setup
