/*
 * Makes one lookup for both the test and the answer; a stored empty string looks like a missing
 * key, so ContainsKey tells them apart.
 */
#include "kits/savedata/SaveDataValues.h"
#include "foundation/Log.h"

namespace Kesto::Kit::SaveData {

std::string SaveDataValues::GetValue(const std::string& key) const {
    if (auto* text = Datas.Find(key)) return *text;
    Log::Error(this, " GetValue Key [" + key + "] doesn't exist:");
    return {};
}

} // namespace Kesto::Kit::SaveData
