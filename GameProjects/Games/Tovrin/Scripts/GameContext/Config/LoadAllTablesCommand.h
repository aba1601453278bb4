#pragma once
#include "GameLauncher/Common/ConfigTable/LoadServerConfigTablesCommand.h"
#include "Tovrin/Scripts/Config/Tables.h"
#include "Tovrin/Scripts/GameContext/Config/DownloadConfigTable.h"

namespace Tovrin {

// Brings the game's texts and ConfigTableModel up to date with the server's configuration. Failures are logged.
class LoadAllTablesCommand : public LoadServerConfigTablesCommand<Tables, DownloadConfigTable> {
public:
    // Without a URL it asks the server, and downloads only a configuration whose id is not the stored one; a request
    // that fails with a toast (no network, a time-out) ends it as cancelled. With a URL it always downloads.
    Task<ConfigTablesResult> Execute(int configId = 0, std::string downloadConfigUrl = {});

private:
    std::string IdOf(const ConfigTableAddress& address) const override { return std::to_string(address.configId); }
};

} // namespace Tovrin
