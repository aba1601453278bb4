#pragma once
#include "player/moves/MoveCommands.h"
#include "standins/World.h"

namespace Player {

// The world must outlive it.
Adviser ZorvikAdviser(StandIns::World& world);

} // namespace Player
