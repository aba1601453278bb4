/*
 * Binds the world to the good player, so that the adviser can be called without arguments.
 */
#include "player/moves/ZorvikMoves.h"
#include "Zorvik/Moves/GoodPlayer.h"

namespace Player {

Adviser ZorvikAdviser(StandIns::World& world) {
    return [&world] {
        return Zorvik::GoodPlayer::NextMove(world).transform([](auto move) { return Move{move.hint, move.make}; });
    };
}

} // namespace Player
