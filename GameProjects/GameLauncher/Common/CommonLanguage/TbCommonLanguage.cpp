/*
 * Reads the JSON into plain stored rows first, then turns each row's language pairs into the
 * LanguageTexts that lookups use.
 */
#include "GameLauncher/Common/CommonLanguage/TbCommonLanguage.h"
#include "foundation/TextOf.h"

namespace GameLauncher {
namespace {

struct StoredRow {
    std::string Key, StringKey;
    std::vector<std::array<std::string, 2>> langs;
    FIELDS(Key, StringKey, langs)
};

} // namespace

std::string CommonLanguage::ToString() const {
    return "{ Key:" + Key + ",StringKey:" + StringKey + ",langs:" + TextOf(Langs) + ",}";
}

TbCommonLanguage::TbCommonLanguage(std::string_view json) {
    // The braces fill CommonLanguage by position, so their order must follow its fields: Key,
    // StringKey, Langs.
    for (auto& row : ReadJson<std::vector<StoredRow>>(json, JsonRules::Strict))
        AppendUnique({row.Key, row.StringKey, ReadTexts(row.Key, row.langs)});
}

} // namespace GameLauncher
