#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_ShopItem.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"

namespace Zorvik {

// The player's money, and the products of the last list.
class ShopModel : public BaseModel {
public:
    // The balances tell of every reply, also of one that leaves them as they are.
    const Property<int64_t>& Diamond() const { return _diamond; }
    const Property<int64_t>& DriedFish() const { return _driedFish; }
    // A purchase changes one in place; the next list brings new ones.
    const std::vector<Held<DB_ShopItem>>& DbShopItems() const { return _items; }
    const std::vector<PropResInfo>& PropResInfoList() const { return _propInfos; }

    // What these do not find is logged, and empty.
    Held<DB_ShopItem> GetShopItemByProductId(const std::string& productId) const;
    const ShopConfigData* GetShopConfigByProductId(const std::string& productId) const;
    std::optional<PropResInfo> GetPropResInfo(int propId) const;

    // Leaves out products that the table lacks. Raises an Error for a malformed row, and changes nothing then.
    void SetResponseData(const GetProductsResponseData& reply, std::vector<PropResInfo> propResInfoList);
    void UpdateCurrencyRes(int64_t gold, int64_t driedFish);
    void UpdateShopItemAcquired(const std::string& productId, bool isAcquired, int totalNumber);

    // The one purchase that may be under way: it lasts as long as the result is held. Empty while another does.
    [[nodiscard]] std::shared_ptr<void> BeginPurchase();
    // Counts the server's answers to purchases, lost ones included. A list that was asked for before is out of date.
    int SalesAnswered = 0;
    // Until the next list tells what it has come to.
    std::optional<UnansweredPurchase> Unanswered;
    int64_t Balance(ZorvikDefines::EnumCurrencyType currency) const;

private:
    Property<int64_t> _diamond{0, Report::EverySet}, _driedFish{0, Report::EverySet};
    std::vector<Held<DB_ShopItem>> _items;
    std::vector<PropResInfo> _propInfos;
    std::weak_ptr<void> _purchase;
};

} // namespace Zorvik
