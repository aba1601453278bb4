/*
 * Fills one shelf item from its config row and answers for its name and prop info. SetData copies
 * the row once, and UpdateIsAcquired refreshes what a purchase changes. Prop info is not stored
 * but asked of ShopModel by id on each call.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_ShopItem.h"
#include "GameLauncher/Common/EnumNamed.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "engine/core/Numbers.h"
#include "foundation/Log.h"

namespace Zorvik {

std::optional<int> PropIdOf(const ShopConfigData& row) {
    using ZorvikDefines::ShopItemType;
    if (EnumNamed<ShopItemType>(row.ProductType) != ShopItemType::prop) return std::nullopt;
    // "12" gives 12. Text that is no number raises below, so that none can only mean a product
    // that is no prop.
    if (auto id = ParseInt(row.ItemsID)) return id;
    throw Error(Format("\"{}\" of {} is no prop id", row.ItemsID, row.ProductID));
}

void DB_ShopItem::SetData(const Zorvik::ShopConfigData& row, bool isAcquired, int totalNumber,
                          ZorvikItemType itemType) {
    // A full copy, because ItemId and GetPropResInfo read the row later.
    ShopConfigData = row;
    PriceData = ShopPriceData::Parse(row.Price);
    ProductId = row.ProductID;
    IconCategories = row.ProductCategories;
    ShopItemType = EnumNamed<ZorvikDefines::ShopItemType>(row.ProductType);
    ItemType = itemType;
    UpdateIsAcquired(isAcquired, totalNumber);
}

void DB_ShopItem::UpdateIsAcquired(bool isAcquired, int totalNumber) {
    IsAcquired = isAcquired;
    TotalNumber = totalNumber;
}

std::string DB_ShopItem::GetItemName() const {
    // The type is tested first, as GetPropResInfo logs an error for anything but a prop.
    bool isUnknownProp = ShopItemType == ZorvikDefines::ShopItemType::prop && !GetPropResInfo();
    return isUnknownProp ? "N/A" : ShownItem::GetItemName();
}

std::optional<PropResInfo> DB_ShopItem::GetPropResInfo() const {
    if (auto propId = PropIdOf(ShopConfigData)) return Game::Model<ShopModel>()->GetPropResInfo(*propId);
    Log::Error("查找道具配置表失败:非Items类型");
    return std::nullopt;
}

void DB_ShopItem::LogUnknownKind(const char* what) const {
    Log::Error(Format("未找到商品{} ProductId:{}", what, ProductId));
}

} // namespace Zorvik
