#pragma once
#include "engine/io/Database.h"
#include "framework/mvs/ContextItem.h"
#include "kits/KitsModule.h"
#include <map>

namespace Orbel::Kit::Sqlite {

// Keeps database files open under names, and reads their rows as records. Main thread only.
class SqliteService : public MVS::BaseService {
public:
    // An empty name stands for the file's, without its extension. What was open under the name is closed first.
    // A failure is logged and gives false.
    bool LoadDB(const std::string& dbPath, std::string dbName, bool isReadOnly, bool isDefaultDB);

    // Select<Song>("songs", "style = ? and level <= ?", {style, level}); all rows for an empty condition. An empty
    // name stands for the default database. None, with a warning, when that is not open; a bad query raises
    // DatabaseError.
    template <HasFields Row>
    std::optional<std::vector<Row>> Select(std::string_view table, std::string_view condition = {},
                                           const SqlValues& arguments = {}, const std::string& dbName = {}) {
        auto* connection = GetConnectionByName(dbName);
        if (!connection) return std::nullopt;
        return connection->Query<Row>(Statement(table, condition), arguments);
    }

protected:
    void OnDestroy() override { _connections.clear(); }

private:
    static std::string Statement(std::string_view table, std::string_view condition);
    Database* GetConnectionByName(const std::string& dbName);

    std::map<std::string, Database> _connections;
    std::string _defaultDBName;
};

} // namespace Orbel::Kit::Sqlite
