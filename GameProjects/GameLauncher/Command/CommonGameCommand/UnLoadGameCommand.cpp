/*
 * Checks that the game may be unloaded, marks it as unloading, then drops unused built-in assets
 * and the common package before free memory goes back to the system.
 */
#include "GameLauncher/Command/CommonGameCommand/UnLoadGameCommand.h"
#include "GameLauncher/Common/Refuse.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "GameLauncher/Model/UnloadingGameModel.h"
#include "engine/assets/Assets.h"
#include "engine/io/Application.h"

namespace GameLauncher {

Task<bool> UnLoadGameCommand::ExecuteCore(std::string gameId) {
    auto refuse = [&](auto why) { return Refuse("UnLoadGameCommand", why, gameId); };
    auto unloading = Context()->GetModel<UnloadingGameModel>();
    if (gameId.empty()) co_return refuse("非法的游戏id");
    if (Context()->GetModel<RunningGameModel>()->IsRunningGame(gameId))
        co_return refuse("游戏正在运行,无法进行卸载操作");
    if (unloading->IsUnloadingGame(gameId)) co_return refuse("游戏正在卸载中,无法重复卸载");

    unloading->StartUnloadGame(gameId);
    // Takes the mark away on each way out, also when the wait below is cancelled. If it stayed,
    // later attempts for this game would be refused as already under way.
    Subscription done([=] { unloading->FinishUnloadGame(gameId); });
    // Each game and language has large pictures of its own on the start screen.
    if (auto builtin = Assets::Builtin()) Forget(builtin->UnloadUnused());
    // Awaited, unlike the built-in assets, so that the caller does not go on to the next game
    // while the package is being destroyed.
    if (auto common = Assets::FindPackage(Assets::CommonPackage)) co_await Attach(common->Destroy(), Token());
    // Last, because the memory of the package is free only after its destruction.
    Application::ReleaseFreeMemory();
    co_return true;
}

} // namespace GameLauncher
