#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"

namespace Zorvik {

Held<DB_ShopItem> ShopModel::GetShopItemByProductId(const std::string& productId) const {
    for (auto& item : _items)
        if (item->ProductId == productId) return item;
    Log::Error(this, "DB_ShopItem 里未找到相关商品UI数据 productId:" + productId);
    return nullptr;
}

const ShopConfigData* ShopModel::GetShopConfigByProductId(const std::string& productId) const {
    auto* row = Context()->GetModel<Tables>()->TbShopConfig.GetOrDefault(productId);
    if (!row) Log::Error(this, "查找商品配置表失败 productId:", productId);
    return row;
}

std::optional<PropResInfo> ShopModel::GetPropResInfo(int propId) const {
    for (auto& info : _propInfos)
        if (info.propId == propId) return info;
    Log::Error(Format("未找到相关道具缓存 propId:{}", propId));
    return std::nullopt;
}

void ShopModel::SetResponseData(const GetProductsResponseData& reply, std::vector<PropResInfo> propResInfoList) {
    std::vector<Held<DB_ShopItem>> items;
    for (auto& product : reply.products) {
        auto* row = GetShopConfigByProductId(product.productId);
        if (!row) continue;
        items.push_back(std::make_shared<DB_ShopItem>());
        items.back()->SetData(*row, product.IsAcquired(), product.totalNumber, product.itemType);
    }
    _items = std::move(items);
    _propInfos = std::move(propResInfoList);
    UpdateCurrencyRes(reply.gold, reply.driedFish);
    Unanswered.reset();
}

void ShopModel::UpdateCurrencyRes(int64_t gold, int64_t driedFish) {
    _diamond.Set(gold);
    _driedFish.Set(driedFish);
}

void ShopModel::UpdateShopItemAcquired(const std::string& productId, bool isAcquired, int totalNumber) {
    for (auto& item : _items)
        if (item->ProductId == productId) return item->UpdateIsAcquired(isAcquired, totalNumber);
}

std::shared_ptr<void> ShopModel::BeginPurchase() {
    if (!_purchase.expired()) return nullptr;
    auto purchase = std::make_shared<bool>();
    _purchase = purchase;
    return purchase;
}

int64_t ShopModel::Balance(ZorvikDefines::EnumCurrencyType currency) const {
    return (currency == ZorvikDefines::EnumCurrencyType::Diamond ? _diamond : _driedFish).Value();
}

} // namespace Zorvik
