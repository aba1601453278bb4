#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "setup/hand/Hand.h"

// Plays a duel with real taps, for the console's "tovrin move" and for tests. It is no part of the game.
namespace Tovrin::GoodPlayer {

struct Move {
    // "tap card 2 (Jingle Bells)".
    std::string hint;
    std::function<void(Setup::Hand&)> make;
};

// Confirms the sprite on show, or taps the right card; none while the duel waits for neither.
std::optional<Move> NextMove();

} // namespace Tovrin::GoodPlayer
