#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// Unloads what a closed game leaves behind, such as the package that all games share. False, and logged, while the
// game runs or is being unloaded already, and without a name.
class UnLoadGameCommand : public BaseCommandResultAsync<bool, std::string> {
    Task<bool> ExecuteCore(std::string gameId) override;
};

} // namespace GameLauncher
