#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "standins/World.h"

namespace Tovrin {

// What the running game believes otherwise than the server's record of the player: the rank, the duels, the room. For
// the console's "tovrin same"; empty when all is the same.
std::string RecordDifferences(StandIns::World& world);

} // namespace Tovrin
