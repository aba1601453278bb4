/*
 * Carries one bought or earned item to the reward popup, translating between the shop's product
 * types and the popup's item types. AwardTypeOf turns a shop row into an item type, and Kind leads
 * back from the stored type to a shop type. The way back is coarser, as several item types fold
 * into prop.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_AwardItem.h"
#include "GameLauncher/Common/EnumNamed.h"
#include "Zorvik/Scripts/Config/SkinRows.h"
#include "foundation/Log.h"

namespace Zorvik {
namespace {

ZorvikItemType AwardTypeOf(const ShopConfigData& row) {
    using enum ZorvikDefines::ShopItemType;
    switch (EnumNamed<ZorvikDefines::ShopItemType>(row.ProductType)) {
    case prop: return ZorvikItemType::hammer;
    case cat: return ZorvikItemType::cat;
    case cardOutfit: return ZorvikItemType::cardOutfit;
    // A product type other than these three is shown as dried fish.
    default: return ZorvikItemType::driedFish;
    }
}

} // namespace

void DB_AwardItem::SetData(const ShopConfigData& row, int awardNumber, std::optional<Zorvik::PropResInfo> propResInfo,
                           int duration) {
    // Copies what it needs out of the row, so the award does not depend on the row's lifetime.
    SetData(AwardTypeOf(row), row.ItemsID, awardNumber, std::move(propResInfo), duration);
}

void DB_AwardItem::SetData(ZorvikItemType itemType, std::string itemId, int awardNumber,
                           std::optional<Zorvik::PropResInfo> propResInfo, int duration) {
    ItemType = itemType;
    ItemId = std::move(itemId);
    AwardNumber = awardNumber;
    PropResInfo = std::move(propResInfo);
    Duration = duration;
}

std::string DB_AwardItem::GetItemIcon() const {
    // Dried fish takes the currency's icon, and so has a picture even without PropResInfo.
    if (ItemType != ZorvikItemType::driedFish) return ShownItem::GetItemIcon();
    return ZorvikDefines::GetResBoxIconName(ZorvikDefines::EnumCurrencyType::DriedFish);
}

std::optional<PropResInfo> DB_AwardItem::GetPropResInfo() const {
    // Dried fish passes this test, since Kind counts it as a prop; a skin does not.
    if (Kind() != ZorvikDefines::ShopItemType::prop) {
        Log::Error(this, "查找道具配置表失败:非Items类型 ItemId", ItemId);
        return std::nullopt;
    }
    if (!PropResInfo) Log::Error(this, "查找道具配置表失败:PropResInfo is null ItemId", ItemId);
    return PropResInfo;
}

std::optional<ZorvikDefines::ShopItemType> DB_AwardItem::Kind() const {
    using enum ZorvikItemType;
    switch (ItemType) {
    case cat: return ZorvikDefines::ShopItemType::cat;
    case cardOutfit: return ZorvikDefines::ShopItemType::cardOutfit;
    case driedFish:
    case hammer:
    case eraser:
    case marrowbeckGuide:
    case marrowbeckSwap: return ZorvikDefines::ShopItemType::prop;
    // None tells the caller that the item has no shop type to be looked up by.
    default: return std::nullopt;
    }
}

void DB_AwardItem::LogUnknownKind(const char* what) const {
    Log::Error(this, Format("未找到道具{} ItemId:{}", what, ItemId));
}

} // namespace Zorvik
