#pragma once
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"

namespace Zorvik {

// What the player and the log see of a request.
struct RequestManners {
    // Holds the loading overlay while it runs.
    bool overlay = false;
    // Shows the server's refusal.
    bool toast = false;
    // Logs the refusal under this name.
    const char* logAs = nullptr;
    // An error number that the caller shows in its own way.
    std::optional<int> untoasted;
    // For one that changes nothing: it is sent once more when the reply cannot be read.
    bool mayRepeat = false;
};

// The server's number and text for a refusal; -1 for any other error, which is logged.
Failed ReportFailure(const std::exception& error, RequestManners manners);

bool IsUnreadable(const std::exception& error);

// Whether the outcome of a request leaves open what the server has done: its answer was lost. Whoever pays or claims
// must then look it up.
bool IsUnanswered(const AttemptOutcome& request);

// A command that asks the server, and turns every error into its failure. A cancellation passes.
template <class T, class... A> class RequestCommand : public BaseCommandResultAsync<CommonResult<T>, A...> {
protected:
    explicit RequestCommand(RequestManners manners = {}) : _manners(manners) {}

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
            } catch (const std::exception& error) {
                if (std::exchange(_manners.mayRepeat, false) && IsUnreadable(error)) continue;
                failure = ReportFailure(error, _manners);
            }
        }
        co_return co_await OnFailure(*failure, arguments...);
    }
    void OnDispose() final { ReleaseOverlay(); }

    RequestManners _manners;
    std::optional<LoadingHold> _overlay;
};

} // namespace Zorvik
