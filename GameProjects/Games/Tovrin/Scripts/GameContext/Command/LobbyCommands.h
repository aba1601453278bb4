#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Common/BaseNotice/NoticeData.h"
#include "Tovrin/Scripts/GameContext/Service/UserApiService.h"
#include "kits/data/User.h"

namespace Tovrin {

// The lobby's data. After a failure UserGameModel stays as it was.

// Stores the reply in UserGameModel, and its news also when the caller has gone or a later request has overtaken it.
// The home can be used meanwhile. With `isSilent` the player is not told when the answer is lost.
class GetUserGameDataCommand : public RequestCommand<void> {
public:
    GetUserGameDataCommand() : RequestCommand(Manners::Asks.Logged()) {}
    Task<CommonResult<>> Execute(bool isSilent);

private:
    Task<CommonResult<>> Request() override;
};

// Stores the list in UserGameModel. The overlay is shown only with `isLoading`.
class GetNoticeCommand : public RequestCommand<NoticeListData, bool> {
public:
    GetNoticeCommand() : RequestCommand(Manners::Asks.Logged()) {}

private:
    Task<CommonResult<NoticeListData>> Request(bool isLoading) override;
};

class GetResourceCommand : public ServerCall<&UserApiService::RequestReourceInfo,
                                             RequestManners{.kind = RequestKind::Asks, .overlay = true, .log = true}> {
};

// The own user, from the host or else the server, without an overlay; an empty record after a failure.
class GetUserCommand : public BaseCommandResultAsync<User> {
    Task<User> ExecuteCore() override;
};

} // namespace Tovrin
