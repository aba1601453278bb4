/*
 * Answers questions about items from two sources: Prop gives names and most icons, and the
 * configuration table gives the rows. Init copies the table and must run before the rows are asked
 * for. Without a table the lookups log an error and find nothing, but do not raise.
 */
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/Props.h"
#include "Quillmarsh/Scripts/LanguageKey.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Quillmarsh {

// The items that are not props are tested first, as they have icons of their own here.
std::string ItemDataHelper::ItemIconUrl(ItemTypeEnum type) {
    if (IsInfinitePowerItem(type)) return InfinitePower;
    if (IsPowerItem(type)) return PowerIconUrl;
    if (IsAcornItem(type)) return AcornIconUrl;
    if (type == ItemTypeEnum::Postcard) return PostcardIconUrl;
    auto prop = Prop::Find(type);
    return prop && prop->HasKey() ? prop->icon : "";
}

int ItemDataHelper::GetItemLanguageID(ItemTypeEnum type) {
    if (type == ItemTypeEnum::Postcard) return LanguageKey::Postcard;
    auto prop = Prop::Find(type);
    return prop ? prop->name : 0;
}

std::optional<ItemDataConfig> ItemDataHelper::GetItemData(ItemTypeEnum type) const {
    if (!_items) {
        Log::Error("道具配置表为空 GetItemData()");
        return std::nullopt;
    }
    // The first row with this PropId wins, and the caller gets a copy of it.
    auto found = std::ranges::find(*_items, type, &ItemDataConfig::PropId);
    return found == _items->end() ? std::nullopt : std::optional(*found);
}

std::vector<std::optional<ItemDataConfig>> ItemDataHelper::GetUsableItemConfigs() const {
    std::vector<std::optional<ItemDataConfig>> rows;
    for (auto& prop : Prop::All())
        if (prop.HasKey()) rows.push_back(GetItemData(prop.type));
    return rows;
}

void ItemDataHelper::Init(const StableConfig& config) {
    _items = config.Prop;
    if (!_items) Log::Error("道具配置表为空 GetItemData Init()");
}

} // namespace Quillmarsh
