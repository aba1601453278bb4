#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"

namespace GameLauncher {

// Updates a game's packages ahead of its start.
class UpdateGameCommand : public BaseCommandResult<bool, std::string> {
    bool ExecuteCore(std::string gameId) override;
};

} // namespace GameLauncher
