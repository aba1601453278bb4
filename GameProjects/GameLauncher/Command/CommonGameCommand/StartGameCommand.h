#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// Launches a game, loads its scene and starts its context. The game clears the progress flag when its own start has
// ended; this command does so for one that never gets that far. A refusal leaves the flag alone.
class StartGameCommand : public BaseCommandResultAsync<bool, std::string> {
    Task<bool> ExecuteCore(std::string gameId) override;
    void UnloadAssetsOf(const std::string& gameId);
};

} // namespace GameLauncher
