#pragma once
#include "player/Console.h"
#include "setup/hand/ScriptClock.h"
#include "standins/World.h"

namespace Player {

// The commands that play the host app's part, and show what the game has asked of it.
void AddHostCommands(Console& console, StandIns::HostApp& host, ScriptClock& clock);
// The world's situations, and those of the games' stand-ins.
void AddSituations(Console& console, StandIns::World& world, ScriptClock& clock);
// The command that makes the download of packages go wrong.
void AddFaultCommand(Console& console, StandIns::World& world);

} // namespace Player
