/*
 * Fetches the lobby's data and puts the game data and the notices into UserGameModel; the user is
 * only returned. The model is written after the reply has arrived, so a request that throws leaves
 * the stored data alone.
 */
#include "Tovrin/Scripts/GameContext/Command/LobbyCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/UserCommands.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"

namespace Tovrin {
namespace {

// A reply without a user object throws, which GetUserCommand turns into an empty User.
Task<User> AskServerForUser(CancellationToken token) {
    auto reply = co_await Attach(Launcher::Service<HttpService>()->GET<Json>("/api/user/information/basic"), token);
    if (!reply["user"].IsObject()) throw Error("The reply has no user");
    co_return reply["user"].As<User>();
}

} // namespace

Task<CommonResult<>> GetUserGameDataCommand::Execute(bool isSilent) {
    auto silence = isSilent ? SilenceRequests() : Subscription();
    return RequestCommand::Execute();
}

Task<CommonResult<>> GetUserGameDataCommand::Request() {
    auto user = Game::Model<UserGameModel>();
    // Drawn before the request goes out. If request 2 starts while 1 is waiting, the reply to 1
    // gives only its news and does not overwrite the game info.
    int number = user->BeginRequest();
    Subscription ended([user] { user->EndRequest(); });
    // Without the command's token: the server tells its news once.
    auto reply = co_await Game::Service<UserApiService>()->RequestGetUserGameInfo();
    // Has to come before SetGameInfo, which is handed the reply by move.
    user->KeepNews(reply);
    if (!user->IsOvertaken(number)) user->SetGameInfo(std::move(reply));
    co_return Success();
}

Task<CommonResult<NoticeListData>> GetNoticeCommand::Request(bool isLoading) {
    // Lives until the coroutine ends, so the overlay also goes away after a failure.
    std::optional<LoadingHold> loading;
    if (isLoading) loading.emplace(this);
    auto notices = co_await CallService<&UserApiService::RequestNoticeList>(*this);
    Game::Model<UserGameModel>()->SetNotice(notices);
    co_return Success(notices);
}

Task<User> GetUserCommand::ExecuteCore() {
    if (Launcher::Model<GameConfigModel>()->IsBridge())
        return CompletedTask(Launcher::Command<GameLauncher::GetUserCommand>()->Execute());
    return OrDefaultAsync<User>({}, [token = Token()] { return AskServerForUser(token); });
}

} // namespace Tovrin
