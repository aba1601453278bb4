#include "GameProjects/GameLauncher/Common/CommonLanguage/TbCommonLanguage.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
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
    for (auto& stored : ReadJson<std::vector<StoredRow>>(json, JsonRules::Strict)) {
        auto& row = _dataList.emplace_back(stored.Key, stored.StringKey);
        for (auto& [code, text] : stored.langs)
            if (!row.Langs.Add(code, text)) throw Error(Format("The common text {} has {} twice", row.Key, code));
        if (!_dataMap.emplace(row.Key, row).second)
            throw Error(Format("The common language table has the key {} twice", row.Key));
    }
}

const CommonLanguage& TbCommonLanguage::Get(const std::string& key) const {
    auto* row = GetOrDefault(key);
    if (!row) throw Error("The common language table has no key " + key);
    return *row;
}

const CommonLanguage* TbCommonLanguage::GetOrDefault(const std::string& key) const {
    auto found = _dataMap.find(key);
    return found == _dataMap.end() ? nullptr : &found->second;
}

} // namespace GameLauncher
