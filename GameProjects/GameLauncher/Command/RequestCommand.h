#pragma once
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"
#include "kit/net/HttpRequestException.h"
#include <array>
#include <climits>

namespace GameLauncher {

// What the player and the log see of a request.
struct RequestManners {
    // Holds the loading overlay while it runs.
    bool overlay = false;
    // Shows the server's refusal.
    bool toast = false;
    // Logs the refusal.
    bool log = false;
    // The error number that is only a warning in the log, or AnyErrno.
    int warned = 0;
    // For one that changes nothing: it is sent once more when the reply cannot be read.
    bool mayRepeat = false;
    // The error numbers that the caller shows in its own way.
    std::array<int, 2> untoasted{};
    // Where an error command has told the player already (no network, a time-out), the command ends as cancelled. With
    // a text here it fails instead, with that text and the error's number; with an empty one, with -1.
    const char* cancelled = nullptr;
    // The log's line for that failure, with {0} for the error's number.
    const char* cancelledLog = nullptr;

    static constexpr int AnyErrno = INT_MIN;
};

namespace Manners {
// The player waits for the outcome, and is told of a refusal.
inline constexpr RequestManners Shown{.overlay = true, .toast = true};
inline constexpr RequestManners Logged{.log = true};
// For `cancelled` in a template's argument, which takes no literal.
inline constexpr char NoText[] = "";
} // namespace Manners

// The server's number and text for a refusal; -1 for any other error, which is logged. The name is the log's.
Failed ReportFailure(const std::exception& error, RequestManners manners, const std::string& name = {});
// For manners with a text for `cancelled`.
Failed ReportFailure(const HttpOperationCanceledException& error, RequestManners manners);

bool IsUnreadable(const std::exception& error);

// Whether the outcome of a request leaves open what the server has done: its answer was lost. Whoever pays or claims
// must then look it up.
bool IsUnanswered(const AttemptOutcome& request);

// A command that asks the server, and turns every error into its failure.
// A cancellation passes, unless the manners have a text for it.
// One that only makes a request of a service is a ServerCall.
template <class T, class... A> class RequestCommand : public BaseCommandResultAsync<CommonResult<T>, A...> {
protected:
    // Without a name the log gives the class's.
    explicit RequestCommand(RequestManners manners = {}, const char* name = nullptr) : _manners(manners), _name(name) {}

    virtual Task<CommonResult<T>> Request(A... arguments) = 0;
    virtual Task<Failed> OnFailure(Failed failure, A...) { co_return failure; }
    // Before the command goes on to something that the player must be able to touch.
    void ReleaseOverlay() { _overlay.reset(); }

private:
    Task<CommonResult<T>> ExecuteCore(A... arguments) final {
        if (_manners.overlay) _overlay.emplace(this);
        std::optional<Failed> failure;
        while (!failure) {
            try {
                co_return co_await Request(arguments...);
            } catch (const HttpOperationCanceledException& error) {
                if (!_manners.cancelled) throw;
                failure = ReportFailure(error, _manners);
            } catch (const std::exception& error) {
                if (std::exchange(_manners.mayRepeat, false) && IsUnreadable(error)) continue;
                failure = ReportFailure(error, _manners, _name ? _name : TypeName(typeid(*this)));
            }
        }
        co_return co_await OnFailure(*failure, arguments...);
    }
    void OnDispose() final { ReleaseOverlay(); }

    RequestManners _manners;
    const char* _name;
    std::optional<LoadingHold> _overlay;
};

} // namespace GameLauncher
