#pragma once
#include "GameLauncher/Common/BaseNotice/NoticeData.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameResponseData.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"
#include "kits/data/User.h"

namespace Tovrin {

// The lobby's data, behind the loading overlay. A failure is logged and leaves UserGameModel as it was; one that a
// toast has told of (no network, a time-out) ends the command as cancelled.

// Stores the reply in UserGameModel.
class GetUserGameDataCommand : public BaseCommandResultAsync<CommonResult<>> {
    Task<CommonResult<>> ExecuteCore() override;
};

// Stores the list there too. The overlay is shown only with `isLoading`.
class GetNoticeCommand : public BaseCommandResultAsync<CommonResult<NoticeListData>, bool> {
    Task<CommonResult<NoticeListData>> ExecuteCore(bool isLoading) override;
};

class GetResourceCommand : public BaseCommandResultAsync<std::optional<ResourceResponseData>> {
    Task<std::optional<ResourceResponseData>> ExecuteCore() override;
};

// The own user, from the host or else the server, without an overlay; an empty record after a failure.
class GetUserCommand : public BaseCommandResultAsync<User> {
    Task<User> ExecuteCore() override;
};

} // namespace Tovrin
