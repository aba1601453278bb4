#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShownItem.h"
#include "GameLauncher/Common/EnumNamed.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyManager.h"
#include "foundation/Lang/Languages.h"
#include "foundation/Log.h"

namespace Zorvik {

std::string ShownItem::GetItemIcon() const { return LookFor("图标").icon; }

std::string ShownItem::GetItemName() const { return LookFor("名称").name; }

std::string ShownItem::GetItemDesc() const { return LookFor("介绍").description; }

const CatSkinConfigData* ShownItem::GetCatSkinConfigData() const {
    if (Kind() == ZorvikDefines::ShopItemType::cat) return ZorvLobbyManager::FindCatSkinConfigData(TableId());
    Log::Error("查找猫咪皮肤配置表失败:非Cat类型");
    return nullptr;
}

const CardSkinConfigData* ShownItem::GetCardSkinConfigData() const {
    if (Kind() == ZorvikDefines::ShopItemType::cardOutfit) return ZorvLobbyManager::FindCardSkinConfigData(TableId());
    Log::Error("查找卡牌皮肤配置表失败:非Card类型");
    return nullptr;
}

ZorvikCardType ShownItem::GetCardType() const {
    if (Kind() != ZorvikDefines::ShopItemType::cardOutfit) Log::Error("该Item数据不是卡牌类型");
    auto* row = GetCardSkinConfigData();
    return row ? EnumNamed<ZorvikCardType>(row->CardType) : ZorvikCardType::none;
}

ShownItem::Look ShownItem::LookFor(const char* what) const {
    using enum ZorvikDefines::ShopItemType;
    if (Kind() == prop) {
        if (auto info = GetPropResInfo()) return {info->preview, info->name, info->desc};
    } else if (Kind() == cat) {
        if (auto* row = GetCatSkinConfigData())
            return {row->CatImage, Languages::Get(row->CatName), Languages::Get(row->CatIntroduction)};
    } else if (Kind() == cardOutfit) {
        if (auto* row = GetCardSkinConfigData())
            return {row->ResourcesCard, Languages::Get(row->OutfitName), Languages::Get(row->GetDescription)};
    } else {
        LogUnknownKind(what);
    }
    return {};
}

} // namespace Zorvik
