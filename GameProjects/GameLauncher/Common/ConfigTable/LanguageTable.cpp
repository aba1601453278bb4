/*
 * Fills a game's language table either from packaged JSON, where a repeated key raises an Error,
 * or from downloaded rows, where it is only logged.
 */
#include "GameLauncher/Common/ConfigTable/LanguageTable.h"
#include "foundation/Log.h"

namespace GameLauncher {
namespace {
struct PackagedText {
    std::string Key;
    std::vector<std::array<std::string, 2>> langs;
    FIELDS(Key, langs)
};
} // namespace

std::string LanguageRow::ToString() const { return "{ Key:" + Key + ",langs:" + TextOf(Langs) + ",}"; }

LanguageTable::LanguageTable(std::string_view json) {
    for (auto& row : ReadJson<std::vector<PackagedText>>(json, JsonRules::Strict))
        AppendUnique({row.Key, ReadTexts(row.Key, row.langs)});
}

void LanguageTable::ReplaceRows(const std::vector<LanguageRow>& rows, const std::string& logTag) {
    // Returns before the table is cleared, so an empty download leaves the old rows in use.
    if (rows.empty()) return Log::Error(logTag, "SetData languages is null or empty!");
    *this = LanguageTable();
    // Of two rows with one key, lookups find the first; the later one is in DataList only.
    // Pointers to rows from before the replacement are no longer valid.
    for (auto& row : rows)
        if (!Append(row)) Log::Error(logTag, "SetData ContainsKey " + row.Key);
}

} // namespace GameLauncher
