/*
 * Declares a function that can be passed as the Adviser for Quillmarsh.
 */
#pragma once
#include "player/moves/MoveCommands.h"

namespace Player {

std::optional<Move> AdviseQuillmarsh();

} // namespace Player
