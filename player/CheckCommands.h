#pragma once
#include "player/Console.h"
#include "setup/hand/Hand.h"
#include "standins/World.h"

namespace Player {

// The commands with which a script says what must come about. Each lets time pass until it has, and fails when ten
// seconds of the game were not enough.
void AddCheckCommands(Console& console, StandIns::World& world, Hand& hand);

} // namespace Player
