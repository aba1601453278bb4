#pragma once
#include "engine/core/Fields.h"
#include "engine/core/OrderedMap.h"
#include "kits/KitsModule.h"
#include <string>

namespace Kesto::Kit::SaveData {

// What a save file holds, and a manifest too: there the keys are file names and the values their checksums.
struct SaveDataValues {
    OrderedMap<std::string, std::string> Datas;
    FIELDS(Datas)

    // Adds or replaces.
    void AddValue(const std::string& key, std::string value) { Datas[key] = std::move(value); }
    bool ContainsKey(const std::string& key) const { return Datas.Contains(key); }
    // Empty, and logged, for a key that is missing.
    std::string GetValue(const std::string& key) const;
};

} // namespace Kesto::Kit::SaveData
