#include "GameProjects/Games/Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ShopView/ShopMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ShopView/ShopView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinScrollViewPanel/SkinGalleryItem.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryView.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList ShopTypes() {
    return {
        Declare<OutfitCard>(),
        Declare<DropAndRiseAnim>(),

        Declare<ShopStyle>(),
        Declare<CostInfoUI>(),
        Declare<ShopItem>(),
        Declare<ShopRowTitleItem>(),
        Declare<ShopRowListItem>(),
        Declare<ShopProductPanel>(),
        Declare<ShopView>(),
        Declare<ShopMediator>(ViewInfoAttribute{"ShopView", &TypeOf<ShopView>(), false, "", true}),

        Declare<PurchaseIconPanel>(),
        Declare<BuffInfoItem>(),
        Declare<BuffInfoPanel>(),
        Declare<BuyItemCountPanel>(),
        Declare<DateInfoItem>(),
        Declare<DateSelectPanel>(),
        Declare<BuyButtonPanel>(),
        Declare<PopupPurchaseItemView>(),
        Declare<PopupPurchaseItemMediator>(
            ViewInfoAttribute{"PopupPurchaseItemView", &TypeOf<PopupPurchaseItemView>()}),

        Declare<GetItemRewardPopupAnim>(),
        Declare<ReceiveAwardItem>(),
        Declare<ReceiveAwardView>(),
        Declare<ReceiveAwardMediator>(ViewInfoAttribute{"ReceiveAwardView", &TypeOf<ReceiveAwardView>()}),

        Declare<SkinGalleryItem>(),
        Declare<GalleryScrollView>(),
        Declare<GallerySwitchSlider>(),
        Declare<GallerySwipeInterceptor>(),
        Declare<SkinScrollViewPanel>(),
        Declare<LeftBuffItem>(),
        Declare<LeftBuffUI>(),
        Declare<BuffInfoBubblePanel>(),
        Declare<SkinInfoUI>(),
        Declare<SkinAboutPanel>(),
        Declare<CatSkinBuffItem>(),
        Declare<TotalBuffInfoPanel>(),
        Declare<GalleryTopPanel>(),
        Declare<SkinGalleryLayout>(),
        Declare<SkinGalleryView>(),
        Declare<SkinGalleryMediator>(ViewInfoAttribute{"SkinGalleryView", &TypeOf<SkinGalleryView>(), false, "", true}),
    };
}

} // namespace Zorvik
