#pragma once
#include "standins/World.h"

namespace Setup {

// Switches the bridge off, and shows the developers' start panel whenever no game runs, filled in for the world's user.
// It lasts until the frame is reset.
void UseStartPanel(StandIns::World& world);

} // namespace Setup
