#pragma once
#include "Zorvik/Scripts/Views/CampInfoView/CampCard.h"
#include "Zorvik/Scripts/Views/Common/LobbyPopup.h"

namespace Zorvik {

class CampInfoView : public LobbyPopupView {
public:
    Ref<CampCard> Card;
    Ref<ZorvUIButton> CloseButton;
    FIELDS_OF(LobbyPopupView, Card, CloseButton)
};

// Tells about one camp.
class CampInfoMediator : public LobbyPopup<CampInfoView> {
public:
    // It appears when the camp's pictures have come.
    void ReLoadView(ZorvikDefines::EnumMBTIType campType);

private:
    void InitView() override;
    void Close() override;
};

} // namespace Zorvik
