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
};

} // namespace Kesto::Kit::SaveData
