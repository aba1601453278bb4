#pragma once
#include "player/Options.h"
#include "standins/World.h"

namespace Player {

// Makes the classes of all modules known to layouts.
void AddTypes();

// Tells the engine where its files are, and starts what the options ask for. Raises an Error when it cannot.
void Boot(const Options& options, StandIns::World& world);

} // namespace Player
