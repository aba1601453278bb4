/*
 * Makes the waits that coroutines can await. Those driven by the frame become a Goal in one of
 * three WaitLists, while All, Any and UntilCancelled are coroutines built on the ends of other
 * tasks or on a source of their own.
 */
#include "engine/tasks/Wait.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/TaskSource.h"
#include "engine/tasks/WaitList.h"
#include <algorithm>

namespace Engine::Wait {

using Detail::WaitList;

Task<> NextFrame(CancellationToken token) { return Frames(1, std::move(token)); }

Task<> Frames(int count, CancellationToken token) {
    // Called in frame 10, a count of 3 gives the goal 13.
    return WaitList::TaskStep().Add({.frameNumber = frame.Number() + count}, std::move(token));
}

Task<> Seconds(double seconds, CancellationToken token) {
    return WaitList::TaskStep().Add({.time = frame.Time() + seconds}, std::move(token));
}

Task<> RealSeconds(double seconds, CancellationToken token) {
    return WaitList::TaskStep().Add({.time = frame.RealTime() + seconds, .clock = Clock::Real}, std::move(token));
}

Task<> Until(std::function<bool()> condition, CancellationToken token) {
    auto test = std::make_unique<std::function<bool()>>(std::move(condition));
    return WaitList::TaskStep().Add({.condition = std::move(test)}, std::move(token));
}

Task<> EndOfFrame(CancellationToken token) { return WaitList::EndOfFrame().Add({}, std::move(token)); }

Task<> FixedStep(CancellationToken token) { return WaitList::FixedStep().Add({}, std::move(token)); }

Task<> All(std::vector<AnyTask> tasks) {
    // Attempt keeps a failure from leaving the loop early and marks each error as seen, so
    // failures after the one raised below are not logged.
    for (auto& task : tasks) co_await Attempt(task);
    for (auto& task : tasks)
        if (!task.Succeeded()) task.State()->Raise();
}

namespace {

// Suspends until one of the tasks has ended. It leaves the others' lists with the frame, so they hold nothing.
struct FirstEnd : std::suspend_always {
    const std::vector<AnyTask>& tasks;
    std::vector<Detail::Waiter> waiters;

    void await_suspend(std::coroutine_handle<> waiting) {
        // Sized once and not changed afterwards, because the tasks' rings point at these nodes.
        waiters = std::vector<Detail::Waiter>(tasks.size());
        for (size_t i = 0; i < tasks.size(); ++i) {
            waiters[i].coroutine = waiting;
            tasks[i].State()->waiters.Append(waiters[i]);
        }
    }
};

} // namespace

Task<size_t> Any(std::vector<AnyTask> tasks) {
    if (tasks.empty() || !std::ranges::all_of(tasks, &AnyTask::operator bool))
        throw Error("Waiting for any task needs tasks, and no empty ones");
    if (std::ranges::none_of(tasks, &AnyTask::Finished)) co_await FirstEnd{{}, tasks, {}};
    // Searches in list order, so of several tasks that ended before the call the one with the
    // lowest index wins.
    auto first = std::ranges::find_if(tasks, &AnyTask::Finished);
    if (!first->Succeeded()) first->State()->Raise();
    co_return first - tasks.begin();
}

Task<> UntilCancelled(CancellationToken token) {
    TaskSource<> cancelled;
    // Both callbacks share one source, so the first to come decides the outcome. A token that is
    // already cancelled completes it here, and the await below does not suspend.
    auto ending = token.Register([cancelled] { cancelled.Complete(); });
    auto shutdown = frame.At(Stage::Reset).Subscribe([cancelled] { cancelled.Cancel(); });
    co_await cancelled.Task();
}

} // namespace Engine::Wait
