/*
 * Closes the named game and, only if that succeeded, loads the lobby scene in its place.
 */
#include "GameLauncher/Command/CommonGameCommand/StopGameCommand.h"
#include "GameLauncher/Boot/Boot.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "engine/assets/Assets.h"

namespace GameLauncher {

bool StopGameCommand::ExecuteCore(std::string gameId) {
    if (!Context()->GetModel<RunningGameModel>()->CloseGame(gameId)) return false;
    // A lobby that fails to load does not change the answer, since the game is closed by then.
    Guard([] { Assets::LoadScene(Boot::LobbySceneName, LoadMode::Single); });
    return true;
}

} // namespace GameLauncher
