/*
 * Looks up a game's info and passes it to the running-game model; without info the answer is
 * false.
 */
#include "GameLauncher/Command/CommonGameCommand/UpdateGameCommand.h"
#include "GameLauncher/Model/RunningGameModel.h"

namespace GameLauncher {

bool UpdateGameCommand::ExecuteCore(std::string gameId) {
    auto* info = Context()->GetModel<GameInfoModel>()->GetGameInfo(gameId, "UpdateGameCmd");
    return info && Context()->GetModel<RunningGameModel>()->UpdateGame(*info);
}

} // namespace GameLauncher
