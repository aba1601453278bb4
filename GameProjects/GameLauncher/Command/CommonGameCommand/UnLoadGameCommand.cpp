#include "GameProjects/GameLauncher/Command/CommonGameCommand/UnLoadGameCommand.h"
#include "GameProjects/GameLauncher/Common/Refuse.h"
#include "GameProjects/GameLauncher/Model/GameDynamicParamsModel.h"
#include "GameProjects/GameLauncher/Model/GameManagerModel.h"
#include "GameProjects/GameLauncher/Model/GameStartParamsModel.h"
#include "GameProjects/GameLauncher/Model/RunningGameModel.h"
#include "GameProjects/GameLauncher/Model/UnloadingGameModel.h"
#include "engine/assets/Assets.h"
#include "engine/io/Application.h"

namespace GameLauncher {
namespace {
constexpr int AssetsPerFrame = 10;
}

Task<bool> UnLoadGameCommand::ExecuteCore(std::string gameId) {
    auto* name = "UnLoadGameCommand";
    auto* info = Context()->GetModel<GameInfoModel>()->GetGameInfo(gameId);
    auto unloading = Context()->GetModel<UnloadingGameModel>();
    if (!info) co_return Refuse(name, "非法的游戏id");
    if (Context()->GetModel<RunningGameModel>()->IsRunningGame(gameId))
        co_return Refuse(name, "游戏正在运行,无法进行卸载操作", gameId);
    if (unloading->IsUnloadingGame(gameId)) co_return Refuse(name, "游戏正在卸载中,无法重复卸载", gameId);

    auto progress = Context()->GetModel<GameManagerModel>()->ClearProgressAtEnd();
    Context()->GetModel<GameDynamicParamsModel>()->Reset();
    ForgetClosedPage();

    unloading->StartUnloadGame(gameId);
    Subscription listed([unloading, gameId] { unloading->FinishUnloadGame(gameId); });
    for (auto packageName : {info->PckageName, Assets::CommonPackage})
        if (auto package = Assets::FindPackage(packageName)) co_await Quiet(Attach(package->Destroy(), Token()));
    // Each game and language has large pictures of its own on the start screen.
    if (auto builtin = Assets::Builtin()) Forget(builtin->UnloadUnused(AssetsPerFrame));
    Application::ReleaseFreeMemory();
    co_return true;
}

void UnLoadGameCommand::ForgetClosedPage() {
    auto params = Context()->GetModel<GameStartParamsModel>();
    auto close = Context()->GetModel<GameManagerModel>()->RunProgressingGame();
    bool hasNextPage = close && !close->IsStartGame && close->PagesAnnounced != params->PagesAnnounced();
    if (!hasNextPage) params->SetIsOstrelPageCreated(false);
}

} // namespace GameLauncher
