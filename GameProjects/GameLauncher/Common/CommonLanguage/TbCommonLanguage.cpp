#include "GameProjects/GameLauncher/Common/CommonLanguage/TbCommonLanguage.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"

namespace GameLauncher {
namespace {

struct StoredRow {
    std::string Key, StringKey;
    std::vector<std::array<std::string, 2>> langs;
    FIELDS(Key, StringKey, langs)
};

} // namespace

TbCommonLanguage::TbCommonLanguage(std::string_view json) {
    for (auto& stored : ReadJson<std::vector<StoredRow>>(json, JsonRules::Strict)) {
        if (!_indexOfKey.emplace(stored.Key, _dataList.size()).second)
            throw Error(Format("The common language table has the key {} twice", stored.Key));
        auto& row = _dataList.emplace_back(stored.Key, stored.StringKey);
        for (auto& [code, text] : stored.langs)
            if (!row.Langs.Add(code, text)) throw Error(Format("The common text {} has {} twice", row.Key, code));
    }
}

const CommonLanguage* TbCommonLanguage::GetOrDefault(const std::string& key) const {
    auto found = _indexOfKey.find(key);
    return found == _indexOfKey.end() ? nullptr : &_dataList[found->second];
}

} // namespace GameLauncher
