#include "GameProjects/Games/Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ShopView/ShopMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SkinGalleryView/SkinGalleryMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList ShopTypes() {
    return {
        Declare<ShopMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
        Declare<SkinGalleryMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
        Declare<ReceiveAwardMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
        Declare<PopupPurchaseItemMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
    };
}

} // namespace Zorvik
