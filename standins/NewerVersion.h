#pragma once
#include "engine/core/Json.h"
#include "standins/StandInsModule.h"

namespace StandIns {

// A reply or a message as a server sends it that already knows the next version of the games: its lists of levels,
// products, rewards and the like have an entry more, and other people wear what only that version has.
Json OfNewerVersion(const Json& data, int64_t userId);

} // namespace StandIns
