#pragma once
#include "standins/games/GameStandIn.h"
#include "standins/games/zorvik/fight/FightServer.h"

namespace StandIns {

// The other side of the cats' card fight.
class ZorvikStandIn : public GameStandIn {
public:
    explicit ZorvikStandIn(World& world);

    CatBand::Backstage backstage{world};
    CatBand::FightServer fights{backstage, *this, [](auto&, auto&) {}};
};

} // namespace StandIns
