#pragma once
#include "GameLauncher/LauncherModule.h"
#include "kit/net/HttpErrorCommand.h"

// What every game does about the outcome of its requests: they keep the Http channel of the running game's
// NetStatusModel up to date, if it has that model, and the two error commands tell the user with a toast.

namespace GameLauncher {

class HttpRequestSuccessCommand : public HttpSuccessCommand {
    void ExecuteCore(int64_t timestampMs) override;
};

class NoNetworkCommand : public HttpErrorCommand {
    bool ExecuteCore(int code, const std::string& error, const Json& errorObj, const HttpParams& requestParam) override;
};

class HttpTimeoutCommand : public HttpErrorCommand {
    bool ExecuteCore(int code, const std::string& error, const Json& errorObj, const HttpParams& requestParam) override;
};

// Registers the three with the launcher's HttpService, until a game clears that one's error commands.
class RegisterHttpCommonCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

} // namespace GameLauncher
