#pragma once
#include "Zorvik/Scripts/GameContext/Game.h"
#include "engine/io/Random.h"

namespace Zorvik {

// The text of one of the keys. There must be at least one.
inline std::string RandomLine(const std::vector<std::string>& keys) {
    return Game::Text(keys[Random::Common().Range(0, int(keys.size()))]);
}

} // namespace Zorvik
