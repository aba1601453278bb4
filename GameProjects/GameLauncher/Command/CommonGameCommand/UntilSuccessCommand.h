#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/tasks/Timer.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

ENUM(EUntilSuccessResult, Run, TaskEmpty, Success, NotMeetCondition, Error, Cancel)

// Tries a step until it gives 0. After a failure it waits `failWaitSecond` on that clock, at least for the next frame,
// and then asks `failCondionEvent` whether to go on. `resultEvent` hears the outcome once, Cancel too. Both may be
// empty.
class UntilSuccessCommand
    : public BaseCommandResultAsync<EUntilSuccessResult, std::function<Task<int>()>, std::string, double,
                                    std::function<bool()>, std::function<void(EUntilSuccessResult)>, Clock> {
public:
    using EResult = EUntilSuccessResult;

    Task<EResult> Execute(std::function<Task<int>()> task, std::string taskName, double failWaitSecond,
                          std::function<bool()> failCondionEvent, std::function<void(EResult)> resultEvent,
                          Clock clock = Clock::Scaled) {
        return BaseCommandResultAsync::Execute(std::move(task), std::move(taskName), failWaitSecond,
                                               std::move(failCondionEvent), std::move(resultEvent), clock);
    }

private:
    Task<EResult> ExecuteCore(std::function<Task<int>()> task, std::string taskName, double failWaitSecond,
                              std::function<bool()> failCondionEvent, std::function<void(EResult)> resultEvent,
                              Clock clock) override;
    Task<EResult> Repeat(std::function<Task<int>()> task, double failWaitSecond, std::function<bool()> mayGoOn,
                         Clock clock);
};

} // namespace GameLauncher
