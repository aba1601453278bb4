/*
 * Tells the user's id and follow states and sends follows. The game config decides whether a
 * single follow goes through the host or straight to the server. Through the host, a follow
 * without a clear yes is checked against the host's own follow state before it counts as failed.
 */
#include "GameLauncher/Command/CommonBridgeCommand/UserCommands.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "foundation/Log.h"
#include "kit/net/HttpService.h"

namespace GameLauncher {
namespace {

// A failed question counts as not followed here, whereas GetUserFollowStatus gives Follow for it.
// With that default, a lost host would make a failed follow look like a success.
bool IsFollowed(int64_t userId) {
    return OrDefault(false, [&] { return AppBridge::GetUserFollowStatus(userId) == EUserFollowStatus::Follow; });
}

} // namespace

int64_t GetUserIdCommand::ExecuteCore() { return Launcher::Model<GameStartParamsModel>()->UserId(); }

EUserFollowStatus GetUserFollowStatus::ExecuteCore(int64_t userId) {
    return OrDefault(EUserFollowStatus::Follow, [&] { return AppBridge::GetUserFollowStatus(userId); });
}

Task<bool> FollowUserCommand::ExecuteCore(User user, std::string followSource, std::string followReason,
                                          std::string playModel, bool isShowLoading) {
    if (isShowLoading) _loading.emplace(this);
    bool isBridge = Launcher::Model<GameConfigModel>()->IsBridge();
    try {
        if (!isBridge) {
            // The reply's content is not looked at: a POST that does not throw counts as a follow.
            co_await Launcher::Service<HttpService>()->POST("/api/user/follows", {{"targetUserId", user.userId},
                                                                                  {"playMode", playModel},
                                                                                  {"source", followSource},
                                                                                  {"reasonType", followReason}});
            co_return true;
        }
        auto follow = AppBridge::FollowUser(WriteJson(user), followSource, followReason, playModel);
        // Anything but a yes goes on to the check at the end instead of giving false at once.
        if ((co_await Quiet(follow)).Value) co_return true;
    } catch (const HttpRequestException&) {
    } catch (const HttpOperationCanceledException&) {
        // A request that the server refused adds no line here, while a cancelled one and other
        // errors are logged.
        Log::Exception(std::current_exception());
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    // The direct way ends here, as the host took no part in it.
    if (!isBridge) co_return false;
    // The server may have done it although its answer was lost, and then the host knows.
    co_return IsFollowed(user.userId);
}

Task<bool> FollowUsersCommand::ExecuteCore(std::vector<User> users, std::string followSource, std::string followReason,
                                           std::string playModel) {
    // A failure gives false with no later check of the single users, unlike FollowUserCommand.
    return OrDefaultAsync(
        false, [=] { return AppBridge::FollowUsers(WriteJson(users), followSource, followReason, playModel); });
}

} // namespace GameLauncher
