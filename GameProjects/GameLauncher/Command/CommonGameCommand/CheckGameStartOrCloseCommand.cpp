#include "GameProjects/GameLauncher/Command/CommonGameCommand/CheckGameStartOrCloseCommand.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/StartGameCommand.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/StopGameCommand.h"
#include "GameProjects/GameLauncher/Model/GameCloseParamsModel.h"
#include "GameProjects/GameLauncher/Model/GameManagerModel.h"
#include "GameProjects/GameLauncher/Model/GameStartParamsModel.h"
#include "GameProjects/GameLauncher/Model/RunningGameModel.h"

namespace GameLauncher {

void CheckGameStartOrCloseCommand::ExecuteCore() {
    auto manager = Context()->GetModel<GameManagerModel>();
    while (!manager->IsProgressing()) {
        auto request = manager->PopMsgData();
        if (!request) return;
        Guard([&] { request->IsStartGame ? StartGame(*request) : StopGame(*request); });
    }
}

void CheckGameStartOrCloseCommand::StartGame(const GameMsgData& request) {
    Context()->GetModel<GameStartParamsModel>()->SetGameStartParams(request);
    Forget(Context()->GetCommand<StartGameCommand>()->Execute(request.gameName));
}

void CheckGameStartOrCloseCommand::StopGame(const GameMsgData& request) {
    Context()->GetModel<GameCloseParamsModel>()->SetGameCloseParams(request.gameName);
    if (Context()->GetModel<RunningGameModel>()->RunningGame())
        Context()->GetCommand<StopGameCommand>()->Execute(request.gameName);
}

} // namespace GameLauncher
