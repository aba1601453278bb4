#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// Runs the step until it answers true. After each failure, or error, the host's dialog asks whether to try again;
// if not, the game is closed and this gives false. A success takes a tenth of a second at least, to be seen.
Task<bool> RunInitLoadStep(std::function<Task<bool>()> step, CancellationToken token);

// RunInitLoadStep for a step that answers whether it has succeeded, and a value.
template <class T>
class ProcessInitLoadStepCommand
    : public BaseCommandResultAsync<std::pair<bool, T>, std::function<Task<std::pair<bool, T>>()>> {
    using Outcome = std::pair<bool, T>;

    Task<Outcome> ExecuteCore(std::function<Task<Outcome>()> runStep) override {
        bool succeeded = co_await RunInitLoadStep([&] { return RunOnce(runStep()); }, this->Token());
        co_return succeeded ? _result : Outcome();
    }
    Task<bool> RunOnce(Task<Outcome> run) {
        _result = co_await run;
        co_return _result.first;
    }

    Outcome _result;
};

} // namespace GameLauncher
