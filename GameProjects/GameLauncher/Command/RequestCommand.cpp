/*
 * Holds the error handling of requests that does not depend on the reply's type; the
 * RequestCommand template calls it. IsUnanswered decides whether an answer was lost,
 * PauseOrReconnect spaces the repeated tries of a report, and ReportFailure comes last, turning
 * what is left into a log line, a toast and a Failure. Silence is state of the shared HttpService,
 * so a command reads it as it begins, before its awaits let others change it.
 */
#include "GameLauncher/Command/RequestCommand.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/GameScope.h"
#include "GameLauncher/GameLauncherContext.h"
#include "engine/tasks/Frame.h"
#include "foundation/Log.h"
#include "kit/net/HttpService.h"
#include <algorithm>

namespace GameLauncher {

namespace {

// Raises the error, as a cancellation if the command has dealt with it.
void RunErrorCommand(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const HttpRequestException& failure) {
        if (auto http = Launcher::Service<HttpService>()) http->RunErrorCommand(failure);
        // Reached only if the error command raised nothing itself; the first error then goes on.
        throw;
    }
}

} // namespace

Failed ReportFailure(const std::exception& error, RequestManners manners, const std::string& name) {
    auto* refusal = dynamic_cast<const HttpRequestException*>(&error);
    // Anything but an HttpRequestException is logged whatever the manners say, and is not shown to
    // the player.
    if (!refusal) {
        Log::Exception(error);
        return Failure(-1, error.what());
    }
    if (manners.log) {
        bool isWarning = manners.warned == RequestManners::AnyErrno || manners.warned == refusal->Errno();
        auto line = Format("{} 失败: {}, err: {}", name, refusal->Errno(), refusal->Error());
        isWarning ? Log::Warning(line) : Log::Error(line);
    }
    // An unused place in `untoasted` holds 0, so an error numbered 0 is then not shown either.
    if (manners.toast && !std::ranges::count(manners.untoasted, refusal->Errno()))
        ShowToast(refusal->Errno() == HttpErrno::BadReply ? CommonLanguages::Get(ELanguageKey::DataError)
                                                          : refusal->Error());
    return Failure(*refusal);
}

Failed ReportFailure(const AttemptOutcome& request, RequestManners manners, const std::string& name, bool isSilent) {
    // Neither a value nor an error means that the request was cancelled.
    if (!request.Exception) throw CancelledError();
    try {
        // Must stay inside the try: a cancellation raised by the error command is then handled
        // below like one that the request brought itself.
        if (!isSilent && IsUnanswered(request)) RunErrorCommand(request.Exception);
        std::rethrow_exception(request.Exception);
    } catch (const HttpOperationCanceledException& error) {
        if (!manners.cancelled) throw;
        if (manners.cancelledLog) Log::Error(Format(manners.cancelledLog, error.Errno()));
        return Failure(*manners.cancelled ? error.Errno() : -1, manners.cancelled);
    } catch (const std::exception& error) {
        return ReportFailure(error, manners, name);
    }
}

bool IsUnanswered(const AttemptOutcome& request) {
    if (!request.Exception) return false;
    try {
        std::rethrow_exception(request.Exception);
    } catch (const HttpRequestException& error) {
        // Wraps the error in a result so that the rule about its number stays in CommonResult
        // alone.
        return CommonResult<>(Failure(error)).IsUnanswered();
    } catch (const HttpOperationCanceledException& error) {
        return CommonResult<>(Failure(error)).IsUnanswered();
    } catch (...) {
        return false;
    }
}

Subscription SilenceRequests() {
    auto http = Launcher::Service<HttpService>();
    // The launcher has ended.
    if (!http) return {};
    http->SetIsSilent(true);
    return Subscription([http] { http->SetIsSilent(false); });
}

bool AreRequestsSilent() {
    auto http = Launcher::Service<HttpService>();
    return http && http->IsSilent();
}

Task<bool> PauseOrReconnect(double seconds, bool wasOffline, CancellationToken token) {
    bool isReconnected = false;
    // The end is fixed once, while the network is looked at again each time. With 8 seconds, a
    // network lost at 2 and back at 3 ends the wait at 3 with true.
    auto isOver = [&, end = frame.RealTime() + seconds] {
        bool isOffline = Device::Network() == Reachability::NotReachable;
        isReconnected = wasOffline && !isOffline;
        wasOffline |= isOffline;
        return isReconnected || frame.RealTime() >= end;
    };
    co_await Wait::Until(isOver, token);
    co_return isReconnected;
}

} // namespace GameLauncher
