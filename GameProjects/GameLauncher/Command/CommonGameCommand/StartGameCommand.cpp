#include "GameProjects/GameLauncher/Command/CommonGameCommand/StartGameCommand.h"
#include "GameProjects/GameLauncher/Common/Refuse.h"
#include "GameProjects/GameLauncher/Model/GameManagerModel.h"
#include "GameProjects/GameLauncher/Model/RunningGameModel.h"
#include "GameProjects/GameLauncher/Model/UnloadingGameModel.h"
#include "engine/assets/Assets.h"
#include "engine/tasks/Wait.h"

namespace GameLauncher {

Task<bool> StartGameCommand::ExecuteCore(std::string gameId) {
    auto games = Context()->GetModel<RunningGameModel>();
    auto* info = Context()->GetModel<GameInfoModel>()->GetGameInfo(gameId);
    if (!info) co_return Refuse("StartGameCmd", "无法找到游戏信息: ", gameId);
    if (games->IsRunningGame(gameId)) co_return Refuse("StartGameCmd", "游戏已经在运行中: ", gameId);

    auto afterFailure = Context()->GetModel<GameManagerModel>()->ClearProgressAtEnd();
    auto replaced = games->RunningGame();
    games->LaunchGame(*info);
    if (replaced) UnloadAssetsOf(replaced->GameId());
    auto game = games->RunningGame();
    auto isUnloaded = [unloading = Context()->GetModel<UnloadingGameModel>(), gameId] {
        return !unloading->IsUnloadingGame(gameId);
    };
    if (!isUnloaded()) co_await Quiet(Wait::Until(isUnloaded, Token()));
    bool started = (co_await Quiet(game->StartGame(Token()))).Value;
    if (started) afterFailure.Detach();
    co_return started;
}

// A game that another replaces gets no close from the host, which is what would destroy its package.
void StartGameCommand::UnloadAssetsOf(const std::string& gameId) {
    if (auto* info = Context()->GetModel<GameInfoModel>()->GetGameInfo(gameId))
        if (auto package = Assets::FindPackage(info->PckageName)) package->UnloadAll();
}

} // namespace GameLauncher
