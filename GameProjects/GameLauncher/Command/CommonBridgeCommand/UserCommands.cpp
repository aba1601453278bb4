#include "GameLauncher/Command/CommonBridgeCommand/UserCommands.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "foundation/Log.h"
#include "kit/net/HttpService.h"

namespace GameLauncher {

int64_t GetUserIdCommand::ExecuteCore() { return Launcher::Model<GameStartParamsModel>()->UserId(); }

EUserFollowStatus GetUserFollowStatus::ExecuteCore(int64_t userId) {
    return OrDefault(EUserFollowStatus::Follow, [&] { return AppBridge::GetUserFollowStatus(userId); });
}

Task<bool> FollowUserCommand::ExecuteCore(User user, std::string followSource, std::string followReason,
                                          std::string playModel, bool isShowLoading) {
    if (isShowLoading) _loading.emplace(this);
    try {
        if (Launcher::Model<GameConfigModel>()->IsBridge())
            co_return co_await AppBridge::FollowUser(WriteJson(user), followSource, followReason, playModel);
        co_await Launcher::Service<HttpService>()->POST("/api/user/follows", {{"targetUserId", user.userId},
                                                                              {"playMode", playModel},
                                                                              {"source", followSource},
                                                                              {"reasonType", followReason}});
        co_return true;
    } catch (const HttpRequestException&) {
    } catch (const HttpOperationCanceledException&) {
        Log::Exception(std::current_exception());
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return false;
}

Task<bool> FollowUsersCommand::ExecuteCore(std::vector<User> users, std::string followSource, std::string followReason,
                                           std::string playModel) {
    return OrDefaultAsync(
        false, [=] { return AppBridge::FollowUsers(WriteJson(users), followSource, followReason, playModel); });
}

} // namespace GameLauncher
