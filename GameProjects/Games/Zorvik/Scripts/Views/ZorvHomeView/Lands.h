#pragma once
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/core/Strings.h"
#include <array>

namespace Zorvik {

// "blue", as it stands in the names of sprites; empty for None.
inline std::string LandName(ZorvikDefines::EnumMBTIType camp) {
    auto land = ZorvikDefines::MBTIToLandsMaping.find(camp);
    return land == ZorvikDefines::MBTIToLandsMaping.end() ? "" : ToLower(EnumName(land->second));
}

// Picks the camp's from what is there for the blue, the green, the purple and the yellow land. None has no land.
template <class T> T OfLand(ZorvikDefines::EnumMBTIType camp, const std::array<T, 4>& choices) {
    return choices.at(int(ZorvikDefines::MBTIToLandsMaping.at(camp)) -
                      int(ZorvikDefines::EnumBackGroundLandsType::Blue));
}

} // namespace Zorvik
