#pragma once
#include "player/Console.h"
#include "setup/hand/RandomPlay.h"

namespace Player {

// The commands that stand in for a person: waiting, touching, typing and looking. Their points are pixels from the
// upper left corner, as in the pictures that they save.
void AddScreenCommands(Console& console, StandIns::HostApp& host, Hand& hand);

} // namespace Player
