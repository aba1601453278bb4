#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace GameLauncher {

// Asks the host to leave the game; it answers with a request to close it.
class CloseGameCommand : public BaseCommand<> {
    void ExecuteCore() override { AppBridgeService::CloseGame(false, ""); }
};

} // namespace GameLauncher
