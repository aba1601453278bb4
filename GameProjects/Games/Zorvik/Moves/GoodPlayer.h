#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "setup/hand/Hand.h"
#include "standins/World.h"

// Fights with real taps and drags, for the console's "zorvik move" and for tests. It is no part of the game.
namespace Zorvik::GoodPlayer {

struct Move {
    // "play sing 10 on 5 (row 2, column 2)".
    std::string hint;
    std::function<void(Setup::Hand&)> make;
};

// What the fight's server advises, once the screen lets a person do it. A song on the pad is one move, from its first
// note to Submit, also in the guide.
std::optional<Move> NextMove(StandIns::World& world);

} // namespace Zorvik::GoodPlayer
