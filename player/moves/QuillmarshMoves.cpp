/*
 * Turns the good player's next move into a Move; no move stays no move.
 */
#include "player/moves/QuillmarshMoves.h"
#include "Quillmarsh/Moves/GoodPlayer.h"

namespace Player {

std::optional<Move> AdviseQuillmarsh() {
    return Quillmarsh::GoodPlayer::NextMove().transform([](auto move) { return Move{move.hint, move.make}; });
}

} // namespace Player
