#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "kit/bridge/app/AppBridge.h"

// The user and those whom the user follows. A failure is logged and gives false, unless a command says otherwise.

namespace GameLauncher {

// From the start parameters: the host is not asked.
class GetUserIdCommand : public BaseCommandResult<int64_t> {
    int64_t ExecuteCore() override;
};

// An empty record after a failure.
class GetUserCommand : public ServiceCall<&AppBridge::GetUserData> {};
class GetIsRoomAdminCommand : public ServiceCall<&AppBridge::GetIsRoomAdmin> {};
class IsRealNameCommand : public ServiceCall<&AppBridge::IsRealName> {};
class RealNameAuthCommand : public ServiceCall<&AppBridge::RealNameAuth> {};

// Follow after a failure, so that nobody is offered a button that may be wrong.
class GetUserFollowStatus : public BaseCommandResult<EUserFollowStatus, int64_t> {
    EUserFollowStatus ExecuteCore(int64_t userId) override;
};

// Through the host when the bridge is on, else by a request to the server, whose refusal is not logged. True also where
// only the answer was lost.
// The source and reason are those of FollowSource and FollowReasonType.
class FollowUserCommand : public BaseCommandResultAsync<bool, User, std::string, std::string, std::string, bool> {
    Task<bool> ExecuteCore(User user, std::string followSource, std::string followReason, std::string playModel,
                           bool isShowLoading) override;
    void OnDispose() override { _loading.reset(); }

    std::optional<LoadingHold> _loading;
};

class FollowUsersCommand
    : public BaseCommandResultAsync<bool, std::vector<User>, std::string, std::string, std::string> {
    Task<bool> ExecuteCore(std::vector<User> users, std::string followSource, std::string followReason,
                           std::string playModel) override;
};

} // namespace GameLauncher
