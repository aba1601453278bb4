#pragma once
#include "Zorvik/Scripts/Config/SkinRows.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopPriceData.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopRecords.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShownItem.h"

namespace Zorvik {

// A product on the shelf.
class DB_ShopItem : public ShownItem {
public:
    std::string ProductId;
    // The language key of its shelf.
    std::string IconCategories;
    ZorvikDefines::ShopItemType ShopItemType{};
    ZorvikItemType ItemType{};
    ShopPriceData PriceData;
    bool IsAcquired = false;
    int TotalNumber = 0;
    Zorvik::ShopConfigData ShopConfigData;

    // Raises an Error for a row whose type or price is malformed.
    void SetData(const Zorvik::ShopConfigData& row, bool isAcquired, int totalNumber, ZorvikItemType itemType);
    void UpdateIsAcquired(bool isAcquired, int totalNumber);
    const std::string& ItemId() const { return ShopConfigData.ItemsID; }
    // There is no buying it again.
    bool IsOwnedSkin() const { return IsAcquired && ShopItemType != ZorvikDefines::ShopItemType::prop; }

    // "N/A" for a prop that the host does not know.
    std::string GetItemName() const override;
    std::optional<PropResInfo> GetPropResInfo() const override;

private:
    std::optional<ZorvikDefines::ShopItemType> Kind() const override { return ShopItemType; }
    const std::string& TableId() const override { return ItemId(); }
    void LogUnknownKind(const char* what) const override;
};

// None for a product that is no prop. Raises an Error for a row whose type or prop id is malformed.
std::optional<int> PropIdOf(const ShopConfigData& row);

} // namespace Zorvik
