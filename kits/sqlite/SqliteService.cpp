/*
 * Opens database files into a map of connections and finds the right one for each query. LoadDB
 * fills the map, and the name last loaded as default answers for an empty one.
 */
#include "kits/sqlite/SqliteService.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "foundation/Log.h"

namespace Orbel::Kit::Sqlite {

bool SqliteService::LoadDB(const std::string& dbPath, std::string dbName, bool isReadOnly, bool isDefaultDB) {
    if (dbPath.empty()) {
        Log::Error(this, "LoadDB dbPath is null or empty!");
        return false;
    }
    // Tested first because the writable mode would create a missing file, and a mistyped path
    // would give an empty database.
    if (!Files::Exists(dbPath)) {
        Log::Error(this, "LoadDB dbPath:", dbPath, "not Exist");
        return false;
    }
    if (dbName.empty()) dbName = Paths::Stem(dbPath);
    // try_emplace leaves an existing entry as it is, so the old connection has to go first. If
    // opening then fails, the name has no connection.
    _connections.erase(dbName);
    return Guard([&] {
        _connections.try_emplace(dbName, dbPath,
                                 isReadOnly ? Database::Mode::ReadOnly : Database::Mode::ReadWriteCreate);
        // Reached only once the file is open, so a failed load does not change which name is the
        // default.
        if (isDefaultDB) _defaultDBName = dbName;
    });
}

std::string SqliteService::Statement(std::string_view table, std::string_view condition) {
    // Only the table name is quoted. The condition goes in as SQL text, so values belong in the
    // arguments, behind a "?".
    return Format(condition.empty() ? "SELECT * FROM {}" : "SELECT * FROM {} WHERE {}", Database::Quote(table),
                  condition);
}

Database* SqliteService::GetConnectionByName(const std::string& dbName) {
    auto& name = dbName.empty() ? _defaultDBName : dbName;
    // The pointer holds until this name is loaded again or the service is destroyed; loading other
    // names does not move map entries.
    if (auto found = _connections.find(name); found != _connections.end()) return &found->second;
    if (name.empty())
        Log::Warning(this, "GetConnectionByName not load any db!");
    else
        Log::Warning(this, "GetConnectionByName dbName:", name, "not Exist!");
    return nullptr;
}

} // namespace Orbel::Kit::Sqlite
