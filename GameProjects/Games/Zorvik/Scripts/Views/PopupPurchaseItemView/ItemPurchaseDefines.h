#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_ShopItem.h"
#include "engine/tasks/Cancellation.h"

namespace Zorvik {

class PopupPurchaseItemMediator;

// What the purchase pop-up is opened with, and what comes of it.
namespace ItemPurchaseDefines {

ENUM(EnumPurchaseResultType, WaitingForChoice, Succeed, Failed, Cancel, ExceptionCancellation)

struct CommandResult {
    Held<PopupPurchaseItemMediator> Mediator;
    Task<EnumPurchaseResultType> TaskResult;
};

// For a product that the table lacks, both constructors log that and leave it empty. No pop-up opens for it.
struct PurchaseOptionsData {
    std::string ProductId;
    ZorvikDefines::ShopItemType ItemType{};
    const Zorvik::ShopConfigData* ShopConfigData = nullptr;
    Held<DB_ShopItem> DbShopItem;
    bool IsBuySucAutoClose = false, IsInGameBuyItemMode = false;
    std::string BottomTipsText;
    // The pop-up goes with that.
    CancellationToken OpenedFor;

    PurchaseOptionsData() = default;
    // A product in the shop.
    PurchaseOptionsData(std::string productId, bool isAcquired, int totalNumber, ZorvikItemType itemType);
    // A prop in a fight; the pop-up closes after the purchase.
    PurchaseOptionsData(ZorvikItemType itemType, int itemId, int totalNumber, CancellationToken openedFor = {});

private:
    void Fill(const Zorvik::ShopConfigData* row, bool isAcquired, int totalNumber, ZorvikItemType itemType);
};

} // namespace ItemPurchaseDefines

} // namespace Zorvik
