/*
 * Turns the good player's next move into a Move, or answers none.
 */
#include "player/moves/TovrinMoves.h"
#include "Tovrin/Moves/GoodPlayer.h"

namespace Player {

std::optional<Move> AdviseTovrin() {
    return Tovrin::GoodPlayer::NextMove().transform([](auto move) { return Move{move.hint, move.make}; });
}

} // namespace Player
