/*
 * Polls the commands handed over by a frame run and reports through its own completion: a failed
 * command, or null once all have ended after SetFinish.
 */
#include "fightsync/Core/FrameMonitor.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Orbel::Kit::TBSFight::Core {

void FrameMonitor::AddRunningFrame(Held<RuntimeFrameCommand> command) {
    if (IsCompleted())
        return Log::Error(FightLogTag, "FrameMonitor",
                          "尝试添加一个运行帧到已完成的监控任务中, 这可能是一个错误的操作");
    _runningFrames.push_back(std::move(command));
}

Task<> FrameMonitor::Watch(CancellationToken token) {
    try {
        while (!IsCompleted()) {
            co_await Wait::NextFrame(token);
            Check();
        }
    } catch (const std::exception& error) {
        Log::Error(FightLogTag, "FrameMonitor", "监控运行帧任务发生异常", error);
        SetFailed(std::current_exception());
    }
}

void FrameMonitor::Check() {
    // Searched from the back, so the newest command is reported if several failed. This has to
    // come before the erasing, which would drop failed commands along with the other completed
    // ones.
    auto failed = std::find_if(_runningFrames.rbegin(), _runningFrames.rend(), [](auto& c) { return c->IsFaulted(); });
    if (failed != _runningFrames.rend()) {
        SetCompleted(*failed);
        return;
    }
    std::erase_if(_runningFrames, [](auto& command) { return command->IsCompleted(); });
    if (_isFinished && _runningFrames.empty()) SetCompleted(nullptr);
}

} // namespace Orbel::Kit::TBSFight::Core
