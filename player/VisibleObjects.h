#pragma once
#include "engine/core/Geometry.h"
#include "player/PlayerModule.h"
#include <string>
#include <vector>

// An object is visible when it, or something below it, is drawn or can be pressed on the screen: not switched off,
// faded out, scaled to nothing or scrolled away. That it may be covered does not count.
namespace Player {

// A line for each, indented by its depth: `Title [24 80 300 72] "Hello"`, measured from the upper left corner.
// Controls add their state: (off), (selected).
std::vector<std::string> DescribeVisibleObjects();

// Whether a visible object has this name, end of its path or text.
bool IsVisible(std::string_view nameOrText);

// The screen point in the middle of the visible object with this name, end of its path ("Panel/Close") or text; of
// several, the last that a finger can reach. Raises an Error when there is none, or all are covered.
Vec2 WhereToTap(std::string_view nameOrText);

} // namespace Player
