#pragma once
#include "player/Options.h"
#include <iosfwd>

namespace Player {

// The whole program, from packing to shutting the frame down. Commands come from `in` and their answers go to `out`;
// complaints go to `errors`. Answers the exit code.
int Run(const Options& options, std::istream& in, std::ostream& out, std::ostream& errors);

} // namespace Player
