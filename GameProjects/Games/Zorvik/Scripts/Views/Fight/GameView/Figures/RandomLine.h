#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "engine/io/Random.h"

namespace Zorvik {

// The text of one of the keys. There must be at least one.
inline std::string RandomLine(const std::vector<std::string>& keys) {
    return Band::Text(keys[Random::Common().Range(0, int(keys.size()))]);
}

} // namespace Zorvik
