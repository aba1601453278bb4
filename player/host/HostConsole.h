#pragma once
#include "player/Console.h"
#include "player/ScriptClock.h"
#include "standins/host/HostApp.h"

namespace Player {

// The commands that play the host app's part, and show what the game has asked of it.
void AddHostCommands(Console& console, StandIns::HostApp& host, ScriptClock& clock);

} // namespace Player
