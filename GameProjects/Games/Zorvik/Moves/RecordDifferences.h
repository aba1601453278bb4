#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "standins/World.h"

namespace Zorvik {

// What the running game believes otherwise than the server's record of the player: the camp, the cat, the fish, the
// team's room. For the console's "zorvik same"; empty when all is the same.
std::string RecordDifferences(StandIns::World& world);

} // namespace Zorvik
