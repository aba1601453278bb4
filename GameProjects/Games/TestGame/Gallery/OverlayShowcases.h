#pragma once
#include "TestGame/Gallery/Showcase.h"

namespace TestGame {

// Message boxes, the toast, and the ways to say that something is loading.
std::vector<Showcase> OverlayShowcases();

} // namespace TestGame
