#pragma once
#include "GameLauncher/Common/ConfigTable/BaseTable.h"
#include "GameLauncher/Common/ConfigTable/LanguageTable.h"

// Where a game's tables get their rows from: its package, and its server.
namespace GameLauncher {

// The text of the asset with this address. Raises an Error when there is none.
std::string PackagedTable(const std::string& name);
// With all five languages of the server, also those that it has left empty.
LanguageRow LanguageRowOf(const LanguageData& record);

} // namespace GameLauncher
