/*
 * Turns the host's level name and sub-level into a tier, with its order, medal template and number
 * of sub-levels, and a sub-level into its numeral.
 */
#include "Tovrin/Scripts/Views/Common/RankMedalView/RankMedalLevel.h"
#include "engine/core/Format.h"
#include <array>

namespace Tovrin {

RankDefinition RankDefinition::Of(const SeasonLevelResource& level) {
    static constexpr std::pair<std::string_view, RankDefinition> LevelDirectory[] = {
        {"bronze", {1, "TX_XZ_1_UI", 3}},     {"silver", {2, "TX_XZ_2_UI", 4}},  {"gold", {3, "TX_XZ_3_UI", 5}},
        {"platinum", {4, "TX_XZ_4_UI", 5}},   {"diamond", {5, "TX_XZ_5_UI", 5}}, {"master", {6, "TX_XZ_6_UI", 5}},
        {"challenger", {7, "TX_XZ_7_UI", 0}},
    };
    // Silver takes 1 to 4, so silver 5 matches nothing and throws, while challenger matches with
    // any sub-level.
    for (auto& [key, tier] : LevelDirectory)
        if (key == level.level && (tier.IsKing() || (level.small_level >= 1 && level.small_level <= tier.SmallLevels)))
            return tier;
    throw Error(Format("There is no rank \"{}\" {}", level.level, level.small_level));
}

std::string RankDefinition::SmallName(int smallLevel) const {
    static constexpr std::array Numerals{"Ⅰ", "Ⅱ", "Ⅲ", "Ⅳ", "Ⅴ"};
    // Outside 1 to 5, at() throws; 0 becomes a huge index.
    return IsKing() ? "" : Numerals.at(smallLevel - 1);
}

} // namespace Tovrin
