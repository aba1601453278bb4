/*
 * Gathers the references that the purchase pop-up works with: its texts, the close button, the
 * panels for picture, bonuses, count, duration and payment, and the animation.
 */
#pragma once
#include "Zorvik/Scripts/Views/Common/Animations/PopupAnim.h"
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PurchaseChoicePanels.h"
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PurchaseInfoPanels.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class PopupPurchaseItemView : public BaseView {
public:
    Ref<Text> TitleText, MessageText;
    Ref<ZorvUIButton> CloseButton;
    Ref<PurchaseIconPanel> IconPanel;
    // The type is qualified because the member takes its name inside the class.
    Ref<Zorvik::BuffInfoPanel> BuffInfoPanel;
    Ref<Zorvik::BuyItemCountPanel> BuyItemCountPanel;
    Ref<Zorvik::DateSelectPanel> DateSelectPanel;
    Ref<Zorvik::BuyButtonPanel> BuyButtonPanel;
    Ref<Zorvik::PopupAnim> PopupAnim;
    FIELDS(TitleText, MessageText, CloseButton, IconPanel, BuffInfoPanel, BuyItemCountPanel, DateSelectPanel,
           BuyButtonPanel, PopupAnim)
};

} // namespace Zorvik
