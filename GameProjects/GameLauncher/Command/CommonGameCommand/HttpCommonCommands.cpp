/*
 * Turns the outcome of each request into the running game's Http status: a success marks it
 * connected, while a missing network or a timeout shows a toast and marks it disconnected. None of
 * this happens until RegisterHttpCommonCommand has tied the commands to the HttpService by error
 * number.
 */
#include "GameLauncher/Command/CommonGameCommand/HttpCommonCommands.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/NetStatusModel.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "foundation/Log.h"
#include "kit/net/HttpService.h"

namespace GameLauncher {
namespace {

// The host app has a second number for a request that took too long.
constexpr int HostTimeout = 6;

// Looks up the game at each call, since the handlers sit in the launcher's service and may be
// called when no game runs. No game, or one without the model, is passed over silently.
void SetHttpStatus(bool isConnect) {
    auto game = Launcher::GameContext();
    if (auto status = game ? game->GetModel<NetStatusModel>() : nullptr)
        status->SetStatus(ENetChannel::Http, isConnect);
}

// Gives true in each case, and the request then ends for its caller as cancelled, so the caller
// does not report the same trouble again.
bool ReportDisconnection(const std::string& textKey) {
    Launcher::Command<ToastCommand>()->Execute(CommonLanguages::Get(textKey));
    SetHttpStatus(false);
    return true;
}

} // namespace

void HttpRequestSuccessCommand::ExecuteCore(int64_t) { SetHttpStatus(true); }

bool NoNetworkCommand::ExecuteCore(int, const std::string&, const Json&, const HttpParams&) {
    return ReportDisconnection(ELanguageKey::NoNetwork);
}

bool HttpTimeoutCommand::ExecuteCore(int, const std::string&, const Json&, const HttpParams&) {
    return ReportDisconnection(ELanguageKey::NetworkBusy);
}

void RegisterHttpCommonCommand::ExecuteCore() {
    auto http = Launcher::Service<HttpService>();
    // InitGameSettingCommand adds the service where there is none, so it has to run before this
    // command.
    if (!http) return Log::Warning(this, "HttpService is null!");
    http->RegisterSuccessCommand<HttpRequestSuccessCommand>();
    http->RegisterCommonErrorCommand<NoNetworkCommand>({HttpErrno::NoNetwork});
    // Two numbers for one event: 4 and 6 show the same text and have the same effect on the
    // status.
    http->RegisterCommonErrorCommand<HttpTimeoutCommand>({HttpErrno::Timeout, HostTimeout});
}

} // namespace GameLauncher
