#pragma once
#include "Zorvik/Scripts/Views/CampInfoView/CampCard.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

// The camp that the test suggests.
class MBTIResultPanel : public Component {
public:
    Ref<CanvasGroup> Content;
    Ref<CampCard> Card;
    Ref<ZorvUIButton> CloseButton, JoinCampButton, SelectOtherButton;
    FIELDS(Content, Card, CloseButton, JoinCampButton, SelectOtherButton)

    // It is unseen, and its keys are deaf, until its pictures have come.
    void UpdateViewWithActive(ZorvikDefines::EnumMBTIType camp);
    ZorvikDefines::EnumMBTIType EnumMbtiType() const { return _camp; }

private:
    ZorvikDefines::EnumMBTIType _camp{};
};

} // namespace Zorvik
