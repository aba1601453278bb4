#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include <vector>

namespace Zorvik {

struct LevelConfigData;

// The levels of one page of the select screen, one or two, and all pages in their order.
using LevelGroup = std::vector<const LevelConfigData*>;
using LevelGroups = std::vector<LevelGroup>;

} // namespace Zorvik
