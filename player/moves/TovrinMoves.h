/*
 * Declares a function that can be passed as the Adviser for Tovrin.
 */
#pragma once
#include "player/moves/MoveCommands.h"

namespace Player {

std::optional<Move> AdviseTovrin();

} // namespace Player
