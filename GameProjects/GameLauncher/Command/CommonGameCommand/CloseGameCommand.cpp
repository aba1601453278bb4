#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace GameLauncher {

void CloseGameCommand::ExecuteCore() {
    if (!Launcher::Model<RunningGameModel>()->IsLeaving()) AppBridgeService::CloseGame(false, "");
}

} // namespace GameLauncher
