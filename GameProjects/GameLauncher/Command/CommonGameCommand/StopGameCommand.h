#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"

namespace GameLauncher {

// Ends the game that runs, and goes back to the lobby. False, and logged, for any other. The packages that it shares
// with the next game stay until UnLoadGameCommand.
class StopGameCommand : public BaseCommandResult<bool, std::string> {
    bool ExecuteCore(std::string gameId) override;
};

} // namespace GameLauncher
