#include "standins/games/zorvik/ZorvikStandIn.h"

namespace StandIns {

ZorvikStandIn::ZorvikStandIn(World& world) : GameStandIn(world, CatBand::GameName) {}

} // namespace StandIns
