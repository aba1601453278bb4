/*
 * Repeats a caller's step until it gives 0 and turns each way the loop can end into one outcome.
 * ExecuteCore owns the error handling and the reporting; Repeat owns the loop and lets errors and
 * cancellations pass up to it. The listener is called before the command's own task finishes.
 */
#include "GameLauncher/Command/CommonGameCommand/UntilSuccessCommand.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace GameLauncher {

using EResult = UntilSuccessCommand::EResult;

Task<EResult> UntilSuccessCommand::ExecuteCore(std::function<Task<int>()> task, std::string taskName,
                                               double failWaitSecond, std::function<bool()> failCondionEvent,
                                               std::function<void(EResult)> resultEvent, Clock clock) {
    auto report = [&](EResult result) {
        // Guard logs an error raised by the listener, so the outcome stays as it was.
        if (resultEvent) Guard([&] { resultEvent(result); });
        return result;
    };
    if (!task) {
        Log::Warning(this, taskName, "task is null!");
        co_return report(EResult::TaskEmpty);
    }
    try {
        // The await has to stand inside this try, or errors from the loop would pass the handlers
        // below.
        co_return report(co_await Attach(Repeat(task, failWaitSecond, failCondionEvent, clock), Token()));
    } catch (const CancelledError&) {
        report(EResult::Cancel);
        // Whoever awaits the command sees a cancelled task; only the listener gets the value
        // Cancel.
        throw;
    } catch (const std::exception& error) {
        Log::Error(this, taskName, "error:", error);
        co_return report(EResult::Error);
    }
}

Task<EResult> UntilSuccessCommand::Repeat(std::function<Task<int>()> task, double failWaitSecond,
                                          std::function<bool()> mayGoOn, Clock clock) {
    auto token = Token();
    auto wait = clock == Clock::Real ? Wait::RealSeconds : Wait::Seconds;
    while (co_await task() != 0) {
        // Without any wait, a step that fails at once would never let the frame end.
        co_await (failWaitSecond > 0 ? wait(failWaitSecond, token) : Wait::NextFrame(token));
        if (mayGoOn && !mayGoOn()) co_return EResult::NotMeetCondition;
    }
    co_return EResult::Success;
}

} // namespace GameLauncher
