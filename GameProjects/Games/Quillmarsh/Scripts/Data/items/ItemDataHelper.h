#pragma once
#include "Quillmarsh/Scripts/Config/StableConfig.h"
#include "foundation/Common/Singleton.h"

namespace Quillmarsh {

// What the configuration says about props and other items, and how they are shown.
class ItemDataHelper : public Singleton<ItemDataHelper> {
public:
    // Addresses of sprites.
    static constexpr auto PowerIconUrl = "tarnwick_physical_strength_120";
    static constexpr auto AcornIconUrl = "tarnwick_token";
    static constexpr auto BroomIconUrl = "tarnwick_props_broom";
    static constexpr auto MarkPenIconUrl = "tarnwick_props_marker";
    static constexpr auto GramophoneIconUrl = "tarnwick_props_phonograph";
    static constexpr auto FrozenIconUrl = "tarnwick_props_frozen";
    static constexpr auto MagnifierIconUrl = "tarnwick_props_magnifier";
    static constexpr auto SkipLevelIconUrl = "ui://relefkpeq20p4";
    static constexpr auto ChangeMusicIconUrl = "tarnwick_props_switch_songs";
    static constexpr auto InfinitePower = "tarnwick_unlimited_physical_strength(1)";
    static constexpr auto PostcardIconUrl = "tarnwick_postcard_100";

    static ItemDataHelper* Ins() { return Instance(); }

    // An address of a sprite; empty for AddTime, SkipLevel and what is unknown.
    static std::string ItemIconUrl(ItemTypeEnum type);
    // The text that names a prop of the bar or the postcard, else 0.
    static int GetItemLanguageID(ItemTypeEnum type);

    std::optional<ItemDataConfig> GetItemData(ItemTypeEnum type) const;
    // One for each prop of the bar, empty where the configuration has none.
    std::vector<std::optional<ItemDataConfig>> GetUsableItemConfigs() const;
    bool IsItemValid(ItemTypeEnum type) const { return GetItemData(type).has_value(); }
    int GetItemDataCount() const { return _items ? int(_items->size()) : 0; }

    void Init(const StableConfig& config);

private:
    void OnDestroy() override { _items.reset(); }

    std::optional<std::vector<ItemDataConfig>> _items;
};

} // namespace Quillmarsh
