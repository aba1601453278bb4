#include "GameLauncher/Command/CommonGameCommand/UpdateGameCommand.h"
#include "GameLauncher/Common/Refuse.h"
#include "GameLauncher/Model/RunningGameModel.h"

namespace GameLauncher {

bool UpdateGameCommand::ExecuteCore(std::string gameId) {
    auto* info = Context()->GetModel<GameInfoModel>()->GetGameInfo(gameId);
    if (!info) return Refuse("UpdateGameCmd", "无法找到游戏信息: ", gameId);
    return Context()->GetModel<RunningGameModel>()->UpdateGame(*info);
}

} // namespace GameLauncher
