/*
 * Keeps the server's set of tables in memory as a parsed record, its JSON text and its id, and
 * stores the text and id in the save file. A stored set goes through the same SetConfigTable as a
 * fetched one.
 */
#include "GameLauncher/Common/ConfigTable/BaseTable.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"
#include "kits/savedata/SaveDataService.h"

namespace GameLauncher {
namespace {
constexpr auto _CONFIG_TABLE_ID_KEY = "ConfigId", _CONFIG_TABLE_CONTENT_KEY = "Config";
}

void BaseTable::LoadConfigTable(SetReader read) {
    // Calls the member function below, which hides the class of the same name.
    auto saves = SaveDataService();
    if (!saves->Load(_CONFIG_TABLE_FILE_NAME)) return;
    auto json = saves->GetData<std::string>(_CONFIG_TABLE_CONTENT_KEY, _CONFIG_TABLE_FILE_NAME);
    if (json.empty()) return;
    // The text has just come from the file, so it is not saved again.
    SetConfigTable(read, saves->GetData<std::string>(_CONFIG_TABLE_ID_KEY, _CONFIG_TABLE_FILE_NAME), json, false);
}

bool BaseTable::SetConfigTable(SetReader read, const std::string& configId, const std::string& json, bool isSave) {
    if (json.empty()) {
        Log::Error("Tables", "LoadConfigTable json is null or empty!");
        return false;
    }
    return Guard([&] {
        // Parsing comes first: if it throws, the former set, text and id are still in place.
        _configTable = read(json);
        _configJson = json;
        _configTable->configId = _configId = configId;
        if (!isSave) return;
        SaveDataService()->SetData(_CONFIG_TABLE_ID_KEY, configId, _CONFIG_TABLE_FILE_NAME, false);
        SaveDataService()->SetData(_CONFIG_TABLE_CONTENT_KEY, json, _CONFIG_TABLE_FILE_NAME);
    });
}

void BaseTable::CoverConfigTable() {
    try {
        OnCoverConfigTable();
    } catch (const std::exception&) {
        Log::Error("加载配置表报错！_configJson:" + _configJson);
        // Without an id the set no longer passes for the one at its URL, so it is fetched again.
        _configId.clear();
        throw;
    }
}

Held<Kesto::Kit::SaveData::SaveDataService> BaseTable::SaveDataService() const {
    return Context()->GetService<Kesto::Kit::SaveData::SaveDataService>();
}

} // namespace GameLauncher
