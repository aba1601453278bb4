/*
 * Looks up the game, refuses one that is unknown or already running, then launches it and waits
 * until it has started. The result is that of the game's own start.
 */
#include "GameLauncher/Command/CommonGameCommand/StartGameCommand.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/Common/Refuse.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace GameLauncher {

Task<bool> StartGameCommand::ExecuteCore(std::string gameId) {
    auto* info = Context()->GetModel<GameInfoModel>()->GetGameInfo(gameId, "StartGameCmd");
    if (!info) co_return false;
    auto games = Context()->GetModel<RunningGameModel>();
    // Only the same game is refused here. Another one that runs has been ended by
    // CheckGameStartOrCloseCommand before this call.
    if (games->IsRunningGame(gameId)) co_return Refuse("StartGameCmd", "游戏已经在运行中: ", gameId);
    // Until the game's first screen answers the key.
    Context()->GetService<AppBridgeService>()->RegisterOnAndroidBackPressed(
        [] { Launcher::Command<CloseGameCommand>()->Execute(); });
    // Comes before the first wait, so the game counts as running by the time the caller gets its
    // task back; the next line relies on that too.
    games->LaunchGame(*info);
    co_return co_await games->RunningGame()->StartGame(Token());
}

} // namespace GameLauncher
