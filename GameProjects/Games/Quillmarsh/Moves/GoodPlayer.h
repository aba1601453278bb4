#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "setup/hand/Hand.h"

namespace Quillmarsh {

// Plays a level with real taps and drags, for the console's "quillmarsh move" and for tests. It is no part of the game.
namespace GoodPlayer {

struct Move {
    // Cells are row and column: "drag 3,1 3,2 4,2 (sun comes up)".
    std::string hint;
    std::function<void(Setup::Hand&)> make;
};

// The drag of the line that is due, or the tap that a prop's tutorial waits for; none while the level takes neither.
std::optional<Move> NextMove();

} // namespace GoodPlayer

} // namespace Quillmarsh
