/*
 * Gathers the types of the shop, the purchase popup, the reward screen and the skin gallery into
 * one list. Types takes those that need nothing more than their names, while Declare adds a
 * ViewInfoAttribute to a single type. The shop's and the gallery's mediators are declared as
 * fullscreen in this way.
 */
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemMediator.h"
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemView.h"
#include "Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardMediator.h"
#include "Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardView.h"
#include "Zorvik/Scripts/Views/ShopView/ShopMediator.h"
#include "Zorvik/Scripts/Views/ShopView/ShopView.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/BottomButtonOverride.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinScrollViewPanel/SkinGalleryItem.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryMediator.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryView.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

// The popup's and the reward's mediators stand in the plain list and so carry no fullscreen mark
// here. A further fullscreen mediator needs a Declare of its own, since Types has no place for an
// attribute.
TypeList ShopTypes() {
    return {
        Types<OutfitCard, DropAndRiseAnim, ShopStyle, CostInfoUI, ShopItem, ShopRowTitleItem, ShopRowListItem,
              ShopProductPanel, ShopView>(),
        Declare<ShopMediator>(ViewInfoAttribute{.IsFullscreen = true}),
        Types<PurchaseIconPanel, BuffInfoItem, BuffInfoPanel, BuyItemCountPanel, DateInfoItem, DateSelectPanel,
              BuyButtonPanel, PopupPurchaseItemView, PopupPurchaseItemMediator, GetItemRewardPopupAnim,
              ReceiveAwardItem, ReceiveAwardView, ReceiveAwardMediator, SkinGalleryItem, GalleryScrollView,
              GallerySwitchSlider, GallerySwipeInterceptor, SkinScrollViewPanel, LeftBuffItem, LeftBuffUI,
              BuffInfoBubblePanel, SkinInfoUI, SkinAboutPanel, CatSkinBuffItem, TotalBuffInfoPanel, GalleryTopPanel,
              SkinGalleryLayout, SkinGalleryView, BottomButtonOverride>(),
        Declare<SkinGalleryMediator>(ViewInfoAttribute{.IsFullscreen = true}),
    };
}

} // namespace Zorvik
