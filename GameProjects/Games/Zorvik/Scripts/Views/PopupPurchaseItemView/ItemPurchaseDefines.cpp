/*
 * Looks up a product in the shop table and prepares what the purchase pop-up needs to sell it. The
 * shop's constructor searches by product ID, the one for a fight by the ID of the prop. Both hand
 * the row they find to Fill, which builds the DB_ShopItem and takes the item type from it.
 */
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/ItemPurchaseDefines.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace ItemPurchaseDefines {
namespace {

constexpr auto Tag = "ItemPurchaseDefines";

const ShopConfigData* FindShopConfigData(const std::string& productId) {
    auto* row = Game::Model<Tables>()->TbShopConfig.GetOrDefault(productId);
    if (!row) Log::Error(Tag, "查找商品配置表错误ID:", productId);
    return row;
}

// A row fits only if its item, its type and IsShow == 1 all agree, and the first such row in table
// order wins. The type matters because the item ID alone is not taken as enough.
const ShopConfigData* FindShopConfigDataByItemId(ZorvikDefines::ShopItemType type, const std::string& itemId) {
    auto& shop = Game::Model<Tables>()->TbShopConfig;
    for (auto& row : shop.DataList())
        if (row.ItemsID == itemId && row.IsShow == 1 && ParseEnum<ZorvikDefines::ShopItemType>(row.ProductType) == type)
            return shop.GetOrDefault(row.ProductID);
    Log::Error(Tag, "查找商品配置表错误 itemId:", itemId, " ItemType:", type);
    return nullptr;
}

} // namespace

PurchaseOptionsData::PurchaseOptionsData(std::string productId, bool isAcquired, int totalNumber,
                                         ZorvikItemType itemType) {
    Fill(FindShopConfigData(productId), isAcquired, totalNumber, itemType);
}

PurchaseOptionsData::PurchaseOptionsData(ZorvikItemType itemType, int itemId, int totalNumber,
                                         CancellationToken openedFor)
    : IsBuySucAutoClose(true), IsInGameBuyItemMode(true), OpenedFor(std::move(openedFor)) {
    auto* row = FindShopConfigDataByItemId(ZorvikDefines::ShopItemType::prop, std::to_string(itemId));
    // Owning any counts as acquired: a total of 0 gives false, a total of 3 gives true.
    Fill(row, totalNumber > 0, totalNumber, itemType);
}

void PurchaseOptionsData::Fill(const Zorvik::ShopConfigData* row, bool isAcquired, int totalNumber,
                               ZorvikItemType itemType) {
    // DbShopItem stays null then, and the mediator dereferences it, so the caller has to check
    // before opening the pop-up.
    if (!row) return;
    // This points at the table's own row and is not a copy, so it is valid only as long as the
    // table keeps that row.
    ShopConfigData = row;
    ProductId = row->ProductID;
    DbShopItem = std::make_shared<DB_ShopItem>();
    DbShopItem->SetData(*row, isAcquired, totalNumber, itemType);
    // Read after SetData, which fills it in. It is the shop's type, not the ZorvikItemType passed
    // as itemType.
    ItemType = DbShopItem->ShopItemType;
}

} // namespace ItemPurchaseDefines

} // namespace Zorvik
