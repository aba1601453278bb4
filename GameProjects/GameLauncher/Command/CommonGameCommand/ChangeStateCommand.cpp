/*
 * Records the engine's state in the launcher's GameDynamicParamsModel, then passes it on to the
 * host with the game's name; whichever of the two is absent is skipped.
 */
#include "GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameDynamicParamsModel.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace GameLauncher {

void ChangeStateCommand::ExecuteCore(EOstrelState state, std::string gameName) {
    Guard([&] {
        // The model comes first, so that a host that answers at once finds the new state there.
        if (auto params = Launcher::Model<GameDynamicParamsModel>()) params->SetGameState(state);
        if (auto bridge = Launcher::Service<AppBridgeService>()) bridge->ChangeState(state, gameName);
    });
}

} // namespace GameLauncher
