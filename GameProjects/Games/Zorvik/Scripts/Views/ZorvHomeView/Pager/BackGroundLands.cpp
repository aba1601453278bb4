/*
 * Sets the alpha of a camp's land and, if asked, clears the other three.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Pager/BackGroundLands.h"

namespace Zorvik {

void BackGroundLands::SetLand(ZorvikDefines::EnumMBTIType camp, float alpha, bool isFast) {
    if (camp == ZorvikDefines::EnumMBTIType::None) return;
    // The order must match OfLand: blue, green, purple, yellow.
    std::array lands{Land_Blue_Image, Land_Green_Image, Land_Purple_Image, Land_Yellow_Image};
    auto own = OfLand(camp, lands);
    for (auto& land : lands)
        if (land == own || isFast) land->SetAlpha(land == own ? alpha : 0);
}

} // namespace Zorvik
