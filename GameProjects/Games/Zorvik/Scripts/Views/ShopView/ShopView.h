#pragma once
#include "Zorvik/Scripts/Skeleton/CatControl.h"
#include "Zorvik/Scripts/Views/Common/Animations/DropAndRiseAnim.h"
#include "Zorvik/Scripts/Views/ShopView/Panel/ShopProductPanel.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class ShopView : public BaseView {
public:
    Ref<CanvasGroup> Content;
    Ref<OtherCatControl> StoreCatControl;
    Ref<Zorvik::ShopProductPanel> ShopProductPanel;
    Ref<ZorvUIButton> BackpackButton, ReturnButton;
    Ref<DropAndRiseAnim> ShopTransitionAnim;
    FIELDS(Content, StoreCatControl, ShopProductPanel, BackpackButton, ReturnButton, ShopTransitionAnim)

    // For trying the shop out: buys ten of P_009 for diamonds.
    Task<> TestBuyFish();
    // Answers its length in seconds.
    double PlayEnterAnimation() {
        Content->SetAlpha(1);
        return ShopTransitionAnim->Play(ShopProductPanel->ShownContents());
    }
};

} // namespace Zorvik
