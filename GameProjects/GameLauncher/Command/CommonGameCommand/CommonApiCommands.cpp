/*
 * Sends the launcher's common requests through CommonApiService and wraps each outcome in a
 * CommonResult, so that callers look at a result where they would otherwise catch an error. The
 * service does the sending; the commands differ in what they log and in what the user gets to see.
 */
#include "GameLauncher/Command/CommonGameCommand/CommonApiCommands.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "foundation/Log.h"
#include "kit/net/HttpRequestException.h"

namespace GameLauncher {
namespace {
// Looked up for each request, so no command holds on to the service between calls.
Held<CommonApiService> Api() { return Launcher::Service<CommonApiService>(); }
} // namespace

Task<CommonResult<GetResourceVersionsResponse>> GetResourceVersionsCommand::ExecuteCore(EGameName gameName) {
    try {
        // The service takes the game as text: Zorvik goes out as resourceType=Zorvik.
        co_return Success(co_await Api()->GetResourceVersions(EnumName(gameName)));
    } catch (const HttpRequestException& error) {
        // A refusal is an ordinary answer: it is passed on without a log entry, unlike the errors
        // below.
        co_return Failure(error);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return Failure(-1, Describe(error));
    }
}

Task<CommonResult<>> PostEmoteCommand::ExecuteCore(int emoteId, int roomId, EGameName gameName, std::string type) {
    try {
        co_await Api()->PostEmote(emoteId, roomId, EnumName(gameName), type);
        co_return Success();
    } catch (const HttpRequestException& error) {
        co_return Failure(error);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return Failure(-1, error.what());
    }
}

Task<CommonResult<>> RequestExitGameCommand::ExecuteCore(EGameName gameName) {
    try {
        co_await Api()->RequestExitOstrel(EnumName(gameName));
        co_return Success();
    } catch (const std::exception& error) {
        // There is no handler for refusals here, so a refused exit is logged like other errors.
        Log::Exception(error);
        co_return Failure(-1, error.what());
    }
}

Task<CommonResult<>> RequestUserBackpackCommand::ExecuteCore(std::string type, int hideZeroItem, int offset) {
    // Lives as long as the request, so the overlay goes on each way out, success or failure. It is
    // held under `this`, the key by which OnDispose removes it early.
    LoadingHold loading(this);
    try {
        co_await Context()->GetService<CommonApiService>()->RequestUserBackpack(type, hideZeroItem, offset);
        co_return Success();
    } catch (const HttpRequestException& error) {
        Log::Error(Format("RequestUserBackpackCommand 失败: {0}, err: {1}", error.Errno(), error.Error()));
        // The user reads the server's own text, and the caller gets the same failure as a result.
        Context()->GetCommand<ToastCommand>()->Execute(error.Error());
        co_return Failure(error);
    } catch (...) {
        // Also takes what is no std::exception, such as a cancelled request, so the caller gets a
        // result with code -1 even then.
        Log::Exception(std::current_exception());
        co_return Failure(-1, Describe(std::current_exception()));
    }
}

// The request outlasts a caller that has given up; the overlay must not.
void RequestUserBackpackCommand::OnDispose() { LoadingCommand::RemoveRef(this); }

} // namespace GameLauncher
