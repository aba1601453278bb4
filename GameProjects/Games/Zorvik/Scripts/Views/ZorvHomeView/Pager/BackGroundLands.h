#pragma once
#include "Zorvik/Scripts/Views/ZorvHomeView/Lands.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

// The four lands behind the stages, one over the other.
class BackGroundLands : public Component {
public:
    Ref<CanvasGroup> Land_Blue_Image, Land_Green_Image, Land_Purple_Image, Land_Yellow_Image;
    FIELDS(Land_Blue_Image, Land_Green_Image, Land_Purple_Image, Land_Yellow_Image)

    // Fades the camp's land; with isFast the others vanish. Nothing happens for None.
    void SetLand(ZorvikDefines::EnumMBTIType camp, float alpha, bool isFast);
};

} // namespace Zorvik
