#include "Tovrin/Scripts/GameContext/Command/LobbyCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/UserCommands.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/GameContext/Service/UserApiService.h"
#include "foundation/Log.h"
#include "kit/net/HttpService.h"

namespace Tovrin {
namespace {

Task<User> AskServerForUser(CancellationToken token) {
    auto reply = co_await Attach(Launcher::Service<HttpService>()->GET<Json>("/api/user/information/basic"), token);
    if (!reply["user"].IsObject()) throw Error("The reply has no user");
    co_return reply["user"].As<User>();
}

} // namespace

Task<CommonResult<>> GetUserGameDataCommand::ExecuteCore() {
    LoadingHold loading(this);
    try {
        auto home = co_await Attach(Game::Service<UserApiService>()->RequestGetUserGameInfo(), Token());
        Game::Model<UserGameModel>()->SetGameInfo(home);
        co_return Success();
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return Failure(-1, error.what());
    }
}

Task<CommonResult<NoticeListData>> GetNoticeCommand::ExecuteCore(bool isLoading) {
    std::optional<LoadingHold> loading;
    if (isLoading) loading.emplace(this);
    try {
        auto notices = co_await Attach(Game::Service<UserApiService>()->RequestNoticeList(), Token());
        Game::Model<UserGameModel>()->SetNotice(notices);
        co_return Success(notices);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return Failure(-1, error.what());
    }
}

Task<std::optional<ResourceResponseData>> GetResourceCommand::ExecuteCore() {
    LoadingHold loading(this);
    try {
        co_return co_await Attach(Game::Service<UserApiService>()->RequestReourceInfo(), Token());
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return std::nullopt;
    }
}

Task<User> GetUserCommand::ExecuteCore() {
    if (Launcher::Model<GameConfigModel>()->IsBridge())
        return CompletedTask(Launcher::Command<GameLauncher::GetUserCommand>()->Execute());
    return OrDefaultAsync<User>({}, [token = Token()] { return AskServerForUser(token); });
}

} // namespace Tovrin
