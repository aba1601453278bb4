#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// Destroys a stopped game's package and the common one. Unless it is refused, it clears the progress flag.
class UnLoadGameCommand : public BaseCommandResultAsync<bool, std::string> {
    Task<bool> ExecuteCore(std::string gameId) override;
    void ForgetClosedPage();
};

} // namespace GameLauncher
