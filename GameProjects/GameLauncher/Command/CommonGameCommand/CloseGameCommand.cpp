#include "GameProjects/GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/RunningGameModel.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace GameLauncher {

void CloseGameCommand::ExecuteCore() {
    if (!Launcher::Model<RunningGameModel>()->IsLeaving()) AppBridgeService::CloseGame(false, "");
}

} // namespace GameLauncher
