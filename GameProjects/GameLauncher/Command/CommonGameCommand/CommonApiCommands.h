#pragma once
#include "GameLauncher/Define/EGameName.h"
#include "GameLauncher/Service/CommonApiService.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"

// The requests of CommonApiService as results. A refusal fails with the server's number and text, any other error is
// logged and fails with -1, and what an error command has dealt with ends as cancelled; unless a command says
// otherwise.

namespace GameLauncher {

class GetResourceVersionsCommand : public BaseCommandResultAsync<CommonResult<GetResourceVersionsResponse>, EGameName> {
    Task<CommonResult<GetResourceVersionsResponse>> ExecuteCore(EGameName gameName) override;
};

class PostEmoteCommand : public BaseCommandResultAsync<CommonResult<>, int, int, EGameName, std::string> {
    Task<CommonResult<>> ExecuteCore(int emoteId, int roomId, EGameName gameName, std::string type) override;
};

// A refusal too is logged and fails with -1.
class RequestExitGameCommand : public BaseCommandResultAsync<CommonResult<>, EGameName> {
    Task<CommonResult<>> ExecuteCore(EGameName gameName) override;
};

// For the launcher's context. It holds the loading overlay, shows a refusal as a toast, and fails with -1 for what an
// error command has dealt with.
class RequestUserBackpackCommand : public BaseCommandResultAsync<CommonResult<>, std::string, int, int> {
    Task<CommonResult<>> ExecuteCore(std::string type, int hideZeroItem, int offset) override;
    void OnDispose() override;
};

} // namespace GameLauncher
