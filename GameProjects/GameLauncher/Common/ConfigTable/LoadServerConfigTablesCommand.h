#pragma once
#include "GameLauncher/Common/ConfigTable/BaseTable.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// Where the server publishes its present set of tables.
struct ConfigTableAddress {
    int configId = 0;
    std::string url;
};

struct ConfigTablesResult {
    bool success = false;
    // Empty also for a set that could not be read.
    std::string error;
    FIELDS(success, error)
};

// All of LoadServerConfigTablesCommand that does not depend on the game's types.
class LoadServerConfigTablesCommandBase
    : public BaseCommandResultAsync<ConfigTablesResult, int, std::string, Task<ConfigTableAddress>> {
protected:
    LoadServerConfigTablesCommandBase(const std::type_info& table, BaseTable::SetReader read)
        : _table(table), _read(read) {}

    // What tells one set from another.
    virtual std::string IdOf(const ConfigTableAddress& address) const { return address.url; }

private:
    Task<ConfigTablesResult> ExecuteCore(int configId, std::string downloadConfigUrl,
                                         Task<ConfigTableAddress> requestFunc) final;
    Task<ConfigTablesResult> FetchAndCover(ConfigTableAddress address);

    const std::type_info& _table;
    BaseTable::SetReader _read;
};

// Fetches the set at that URL unless the context's Table holds it already, and lays its rows over the packaged ones.
// The request is awaited only for an empty URL. Every failure is logged, and leaves the stored set as it is.
template <std::derived_from<BaseTable> Table, class Set>
class LoadServerConfigTablesCommand : public LoadServerConfigTablesCommandBase {
public:
    LoadServerConfigTablesCommand() : LoadServerConfigTablesCommandBase(typeid(Table), BaseTable::ReadSet<Set>) {}
};

} // namespace GameLauncher
