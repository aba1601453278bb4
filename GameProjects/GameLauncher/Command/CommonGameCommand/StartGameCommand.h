#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// Launches a game inside the call, then loads its scene and starts it, with the parameters that GameStartParamsModel
// holds by then. False, and logged, for an unknown game and for the one that runs; false, too, when it ends before it
// has started.
class StartGameCommand : public BaseCommandResultAsync<bool, std::string> {
    Task<bool> ExecuteCore(std::string gameId) override;
};

} // namespace GameLauncher
