#pragma once
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/LauncherModule.h"
#include "engine/io/Device.h"
#include "engine/tasks/Patience.h"
#include "engine/tasks/Wait.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"
#include "kit/net/HttpRequestException.h"
#include <algorithm>
#include <array>
#include <climits>

namespace GameLauncher {

// In seconds of Patience: what is lost later than this is not asked for again, and no look-up of a change takes longer,
// for the player may be waiting behind the overlay.
inline constexpr int SoonAfterLoss = 10;

// What becomes of a request whose answer is lost: nobody knows then whether the server has carried it out. A refusal is
// an answer, and ends each of them.
struct RequestKind {
    enum Name {
        // Fetches something: asks once more, if the loss was soon known.
        Asks,
        // Does what the player wants done: LookUp asks the server what has become of it.
        Changes,
        // Tells the server something for which nobody waits: sends it again, unless LookUp finds it there, until the
        // server answers or the command's token is cancelled. Without one of the caller's that is its fight's or
        // game's. The player hears nothing of a lost answer. The pauses between the tries grow, and end when the
        // network comes back.
        Reports
    } name;

    // There is no default: manners that don't say their kind do not compile.
    constexpr RequestKind(Name name) : name(name) {}
    constexpr operator Name() const { return name; }
};

// What a request is, and what the player and the log see of it.
struct RequestManners {
    RequestKind kind;
    // Holds the loading overlay while it runs.
    bool overlay = false;
    // Shows the server's refusal.
    bool toast = false;
    // Logs the refusal.
    bool log = false;
    // The error number that is only a warning in the log, or AnyErrno.
    int warned = 0;
    // The error numbers that the caller shows in its own way.
    std::array<int, 2> untoasted{};
    // Where an error command has told the player already (no network, a time-out), the command ends as cancelled. With
    // a text here it fails instead, with that text and the error's number; with an empty one, with -1.
    const char* cancelled = nullptr;
    // The log's line for that failure, with {0} for the error's number.
    const char* cancelledLog = nullptr;

    static constexpr int AnyErrno = INT_MIN;

    // The player waits for the outcome, and is told of a refusal.
    constexpr RequestManners Shown() const {
        auto shown = *this;
        shown.overlay = shown.toast = true;
        return shown;
    }
    constexpr RequestManners Logged() const {
        auto logged = *this;
        logged.log = true;
        return logged;
    }
};

// Manners::Changes.Shown()
namespace Manners {
inline constexpr RequestManners Asks{.kind = RequestKind::Asks};
inline constexpr RequestManners Changes{.kind = RequestKind::Changes};
inline constexpr RequestManners Reports{.kind = RequestKind::Reports};
// For `cancelled` in a template's argument, which takes no literal.
inline constexpr char NoText[] = "";
} // namespace Manners

// The server's number and text for a refusal; -1 for any other error, which is logged. The name is the log's.
Failed ReportFailure(const std::exception& error, RequestManners manners, const std::string& name = {});
// The same for a request that has ended without a value, and whose loss nobody has heard of yet. A cancellation is
// raised again, unless the manners have a text for it.
Failed ReportFailure(const AttemptOutcome& request, RequestManners manners, const std::string& name, bool isSilent);

// Whether the outcome of a request leaves open what the server has done: its answer was lost. Whoever pays or claims
// must then look it up. The error's number tells, also when an error command has made it a cancellation.
bool IsUnanswered(const AttemptOutcome& request);

// Requests and RequestCommands that begin until this ends run no error command when their answer is lost.
Subscription SilenceRequests();
bool AreRequestsSilent();

// For a RequestCommand. Waits that long, or until the network is back, and says whether it was that. With `wasOffline`
// it is back if it is there at the first look.
Task<bool> PauseOrReconnect(double seconds, bool wasOffline, CancellationToken token);

// A command that asks the server, and turns every error into its failure.
// A cancellation passes, unless the manners have a text for it.
// What a try begins at once runs no error command for a lost answer. What stays lost does so once, at the end.
// One that only makes a request of a service is a ServerCall.
template <class T, class... A> class RequestCommand : public BaseCommandResultAsync<CommonResult<T>, A...> {
    using Base = BaseCommandResultAsync<CommonResult<T>, A...>;

public:
    // For all that the command begins. What a look-up has begun ends with its time.
    CancellationToken Token() const { return _lookUpTime ? _lookUpTime->Token() : Base::Token(); }

protected:
    // Without a name the log gives the class's.
    explicit RequestCommand(RequestManners manners, const char* name = nullptr) : _manners(manners), _name(name) {}

    virtual Task<CommonResult<T>> Request(A... arguments) = 0;
    // Whether the server has carried out a change or taken a report whose answer was lost: its reply, as far as it can
    // be found out, or a failure. It runs before the player is told anything, and may also just see to it that the
    // screen shows what the server has. This one cannot ask.
    virtual Task<CommonResult<T>> LookUp(A...) { co_return CommonResult<T>(); }
    virtual Task<Failed> OnFailure(Failed failure, A...) { co_return failure; }
    // Before the command goes on to something that the player must be able to touch.
    void ReleaseOverlay() { _overlay.reset(); }

private:
    using Answer = AttemptResult<CommonResult<T>>;

    Task<CommonResult<T>> ExecuteCore(A... arguments) final {
        if (_manners.overlay) _overlay.emplace(this);
        bool isSilent = AreRequestsSilent();
        bool isLate = false;
        auto clock = Patience(SoonAfterLoss, [&isLate] { isLate = true; });
        auto answer = co_await Try(&RequestCommand::Request, arguments...);
        if (IsUnanswered(answer)) answer = co_await AfterLoss(std::move(answer), isLate, arguments...);
        if (answer.Value) co_return *answer.Value;
        // The caller has gone on.
        if (IsUnanswered(answer)) this->Token().ThrowIfCancelled();
        auto failure = ReportFailure(answer, _manners, _name ? _name : TypeName(typeid(*this)), isSilent);
        co_return co_await OnFailure(failure, arguments...);
    }

    Task<Answer> Try(Task<CommonResult<T>> (RequestCommand::*work)(A...), A... arguments) {
        auto silence = SilenceRequests();
        auto task = (this->*work)(arguments...);
        silence.Dispose();
        co_return co_await Attempt(task);
    }

    Task<Answer> AfterLoss(Answer lost, bool isLate, A... arguments) {
        constexpr double FirstPause = 1, LongestPause = 30;
        auto isDone = [](const Answer& found) { return found.Value && found.Value->IsSuccess(); };
        switch (_manners.kind) {
        case RequestKind::Asks:
            if (isLate || this->Token().IsCancelled()) co_return lost;
            co_return co_await Try(&RequestCommand::Request, arguments...);
        case RequestKind::Changes: {
            _lookUpTime.emplace(SoonAfterLoss, this->Token());
            auto lookUp = Attach(Try(&RequestCommand::LookUp, arguments...), _lookUpTime->Token());
            auto found = (co_await Quiet(lookUp)).Value;
            _lookUpTime.reset();
            // Where it requests the same again, a refusal says nothing of what became of the first.
            co_return isDone(found) ? found : lost;
        }
        case RequestKind::Reports:
            double pause = FirstPause;
            // The network may come back before a try has failed.
            bool wasOffline = false;
            while (IsUnanswered(lost)) {
                bool isReconnected = co_await PauseOrReconnect(pause, wasOffline, this->Token());
                pause = isReconnected ? FirstPause : std::min(pause * 2, LongestPause);
                wasOffline = Device::Network() == Reachability::NotReachable;
                auto found = co_await Try(&RequestCommand::LookUp, arguments...);
                if (isDone(found)) co_return found;
                lost = co_await Try(&RequestCommand::Request, arguments...);
            }
        }
        co_return lost;
    }

    void OnDispose() final { ReleaseOverlay(); }

    RequestManners _manners;
    const char* _name;
    std::optional<LoadingHold> _overlay;
    std::optional<TimeLimit> _lookUpTime;
};

} // namespace GameLauncher
