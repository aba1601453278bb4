#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "engine/core/OrderedMap.h"
#include <optional>
#include <string>
#include <unordered_map>

namespace GameLauncher {

// One text in all its languages.
struct CommonLanguage {
    std::string Key;
    // Its name for people.
    std::string StringKey;
    OrderedMap<std::string, std::string> Langs;

    std::string ToString() const;
};

// The texts that all games share.
class TbCommonLanguage {
public:
    TbCommonLanguage() = default;
    // Raises an Error for a malformed row, and for a key or a language that comes twice.
    explicit TbCommonLanguage(std::string_view json);

    const std::vector<CommonLanguage>& DataList() const { return _dataList; }
    const std::unordered_map<std::string, CommonLanguage>& DataMap() const { return _dataMap; }
    // These raise an Error for an unknown key.
    const CommonLanguage& Get(const std::string& key) const;
    const CommonLanguage& operator[](const std::string& key) const { return Get(key); }
    // Null for an unknown key.
    const CommonLanguage* GetOrDefault(const std::string& key) const;

private:
    std::vector<CommonLanguage> _dataList;
    std::unordered_map<std::string, CommonLanguage> _dataMap;
};

} // namespace GameLauncher
