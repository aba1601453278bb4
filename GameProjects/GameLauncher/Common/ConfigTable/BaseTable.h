#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Json.h"
#include "framework/mvs/ContextItem.h"
#include "kits/data/LanguageTextTip.h"

namespace Kesto::Kit::SaveData {
class SaveDataService;
}

namespace GameLauncher {

// The rows of all of a game's tables as its server publishes them. The game's record adds a list for each table.
struct DownloadConfigTableBase {
    virtual ~DownloadConfigTableBase() = default;

    // The URL that the set came from.
    std::string configId;
    FIELDS(configId)
};

// A row of a language table in such a set.
struct LanguageData {
    std::string id;
    LanguageTextTip text;
    FIELDS(id, text)
};

// The base of the model that holds a game's tables: it keeps the server's set, which LoadServerConfigTablesCommand
// fetches, in a save file. When it starts, the game's model makes that a share file and calls LoadConfigTable.
class BaseTable : public BaseModel {
public:
    static constexpr auto _CONFIG_TABLE_FILE_NAME = "ConfigTable";
    using SetReader = std::shared_ptr<DownloadConfigTableBase> (*)(const std::string& json);

    // Null until a set has been read.
    const DownloadConfigTableBase* ConfigTable() const { return _configTable.get(); }
    // The URL of that set; empty for none, and after its rows have been refused.
    const std::string& ConfigId() const { return _configId; }
    void SetConfigId(std::string configId) { _configId = std::move(configId); }

    // Takes up the stored set, if there is one.
    template <class Set> void LoadConfigTable() { LoadConfigTable(ReadSet<Set>); }
    // False for a text that is empty or does not fit the record, which is logged and changes nothing.
    template <class Set> bool SetConfigTable(const std::string& configId, const std::string& json, bool isSave) {
        return SetConfigTable(ReadSet<Set>, configId, json, isSave);
    }
    bool SetConfigTable(SetReader read, const std::string& configId, const std::string& json, bool isSave);
    // Runs OnCoverConfigTable. Its error is passed on, and has the set fetched anew next time.
    void CoverConfigTable();

    template <std::derived_from<DownloadConfigTableBase> Set>
    static std::shared_ptr<DownloadConfigTableBase> ReadSet(const std::string& json) {
        auto set = ReadJson<std::optional<Set>>(json);
        if (!set) throw Error("The text holds no set of tables");
        return std::make_shared<Set>(*std::move(set));
    }

protected:
    // Copies the rows of ConfigTable(), which may be null, over the packaged ones.
    virtual void OnCoverConfigTable() = 0;
    Held<Kesto::Kit::SaveData::SaveDataService> SaveDataService() const;

private:
    void LoadConfigTable(SetReader read);

    std::shared_ptr<DownloadConfigTableBase> _configTable;
    std::string _configId, _configJson;
};

} // namespace GameLauncher
