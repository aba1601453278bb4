#pragma once
#include "standins/StandInsModule.h"
#include <string>

namespace StandIns {

// Character by character, for some three hundred common ones, each to its commonest traditional form. Others stay.
std::string ToTraditionalCharacters(std::string_view simplified);

} // namespace StandIns
