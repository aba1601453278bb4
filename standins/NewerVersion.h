#pragma once
#include "engine/core/Json.h"
#include "standins/StandInsModule.h"

namespace StandIns {

// All that only the next version knows has this number: its levels, its cats, its sprites.
inline constexpr int NewNumber = 99;

// A reply or a message as a server sends it that already knows the next version of the games: its lists of levels,
// products, rewards and the like have an entry more, and other people wear what only that version has.
Json OfNewerVersion(const Json& data, int64_t userId);

} // namespace StandIns
