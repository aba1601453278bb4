#pragma once
#include "player/moves/MoveCommands.h"
#include "standins/World.h"

namespace Player {

// Wakes Snapper, and presses the first tooth that stands, for none is safer than another.
// The world must outlive it.
Adviser VoskarAdviser(StandIns::World& world);

} // namespace Player
