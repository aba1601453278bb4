#pragma once
#include "framework/view/BaseMediator.h"
#include "setup/SetupModule.h"

// Which screen lies on which, for what always holds in random plays.
namespace Setup {

// The opened views in the middle of the screen, from the top down. Those that stand in another view are part of it.
std::vector<Held<Orbel::Kit::View::BaseMediator>> OpenViews();

// Raises an Error unless each of them lies on what it was opened for, or on another view that was opened for that. The
// lowest is a page, and lies on nothing.
void ExpectViewsInPlace();

} // namespace Setup
