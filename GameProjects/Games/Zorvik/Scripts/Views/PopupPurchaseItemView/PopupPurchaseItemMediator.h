#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/PendingView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/PopupPurchaseItemView/ItemPurchaseDefines.h"

namespace Zorvik {

// PENDING
class PopupPurchaseItemMediator : public MediatorOf<PendingView> {
public:
    ItemPurchaseDefines::CommandResult SetDataAndGetMediator(bool /*isShow*/,
                                                             const ItemPurchaseDefines::PurchaseOptionsData&) {
        return {nullptr, CompletedTask(ItemPurchaseDefines::EnumPurchaseResultType::Cancel)};
    }
};

} // namespace Zorvik
