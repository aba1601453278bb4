/*
 * Asks the host to leave the game, except while a wish is being carried out and no game context is
 * left, as between the end of one game and the launch of the next.
 */
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameManagerModel.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace GameLauncher {

void CloseGameCommand::ExecuteCore() {
    bool isEnding = Launcher::Model<GameManagerModel>()->IsProgressing() && !Launcher::GameContext();
    if (!isEnding) AppBridgeService::CloseGame(false, "");
}

} // namespace GameLauncher
