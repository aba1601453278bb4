#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"

namespace GameLauncher {

// Closes the running game, goes back to the lobby and begins to unload the game's packages.
class StopGameCommand : public BaseCommandResult<bool, std::string> {
    bool ExecuteCore(std::string gameId) override;
};

} // namespace GameLauncher
