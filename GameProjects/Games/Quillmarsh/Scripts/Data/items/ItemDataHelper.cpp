#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/LanguageKey.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Quillmarsh {

std::string ItemDataHelper::ItemIconUrl(ItemTypeEnum type) {
    using enum ItemTypeEnum;
    if (IsInfinitePowerItem(type)) return InfinitePower;
    if (IsPowerItem(type)) return PowerIconUrl;
    if (IsAcornItem(type)) return AcornIconUrl;
    switch (type) {
    case MarkPen: return MarkPenIconUrl;
    case Magnifier: return MagnifierIconUrl;
    case Broom: return BroomIconUrl;
    case Gramophone: return GramophoneIconUrl;
    case Frozen: return FrozenIconUrl;
    case ChangeMusic: return ChangeMusicIconUrl;
    case Postcard: return PostcardIconUrl;
    default: return {};
    }
}

int ItemDataHelper::GetItemLanguageID(ItemTypeEnum type) {
    using enum ItemTypeEnum;
    switch (type) {
    case MarkPen: return LanguageKey::Marker;
    case Magnifier: return LanguageKey::Magnifier;
    case Broom: return LanguageKey::Broom;
    case Gramophone: return LanguageKey::Gramophone;
    case Frozen: return LanguageKey::Frost;
    case ChangeMusic: return LanguageKey::NewSong;
    case Postcard: return LanguageKey::Postcard;
    default: return 0;
    }
}

std::optional<ItemDataConfig> ItemDataHelper::GetItemData(ItemTypeEnum type) const {
    if (!_items) {
        Log::Error("道具配置表为空 GetItemData()");
        return std::nullopt;
    }
    auto found = std::ranges::find(*_items, type, &ItemDataConfig::PropId);
    return found == _items->end() ? std::nullopt : std::optional(*found);
}

std::vector<std::optional<ItemDataConfig>> ItemDataHelper::GetUsableItemConfigs() const {
    using enum ItemTypeEnum;
    std::vector<std::optional<ItemDataConfig>> rows;
    for (auto type : {MarkPen, Magnifier, Broom, Gramophone, Frozen, ChangeMusic}) rows.push_back(GetItemData(type));
    return rows;
}

void ItemDataHelper::Init(const StableConfig& config) {
    _items = config.Prop;
    if (!_items) Log::Error("道具配置表为空 GetItemData Init()");
}

} // namespace Quillmarsh
