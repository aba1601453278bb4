/*
 * Keeps the waits for three places in the frame. Add puts a wait in _begun, Collect moves it to
 * _collected, and Check ends those whose goal is met or whose token is cancelled, resuming their
 * waiters on the spot.
 */
#include "engine/tasks/WaitList.h"
#include "engine/tasks/Frame.h"

namespace Engine::Detail {

// Three steps of 0.1 s must end a wait of 0.3f s.
constexpr double Tolerance = 1e-6;

double Now(Clock clock) { return clock == Clock::Real ? frame.RealTime() : frame.Time(); }

WaitList& WaitList::TaskStep() {
    static auto& list = *new WaitList;
    return list;
}

WaitList& WaitList::FixedStep() {
    static auto& list = *new WaitList;
    return list;
}

WaitList& WaitList::EndOfFrame() {
    static auto& list = *new WaitList;
    return list;
}

Task<> WaitList::Add(Goal goal, CancellationToken token) {
    if (token.IsCancelled() || frame.ShuttingDown()) return CancelledTask();
    Task<> task(new ValueState<void>);
    _begun.push_back({std::move(goal), std::move(token), task.State()});
    return task;
}

void WaitList::Collect() {
    for (auto& entry : _begun) _collected.push_back(std::move(entry));
    _begun.clear();
}

void WaitList::Check() {
    size_t kept = 0;
    // Code resumed by Finish may begin new waits; these go to _begun, so Add does not disturb the
    // vector walked here.
    for (auto& entry : _collected) {
        if (auto status = StatusOf(entry); status != TaskStatus::Pending) {
            // The local holds the reference that Finish needs, and the condition with its captures
            // is freed before the waiters resume.
            Entry ended = std::move(entry);
            ended.goal.condition = nullptr;
            ended.state->Finish(status);
        } else if (auto& place = _collected[kept++]; &place != &entry) {
            place = std::move(entry);
        }
    }
    _collected.resize(kept);
}

TaskStatus WaitList::StatusOf(const Entry& entry) {
    auto& goal = entry.goal;
    if (entry.token.IsCancelled() || frame.ShuttingDown()) return TaskStatus::Cancelled;
    // Three steps of 0.1 fall about 0.00000001 short of 0.3f, well within the tolerance.
    if (frame.Number() < goal.frameNumber || Now(goal.clock) + Tolerance < goal.time) return TaskStatus::Pending;
    try {
        return !goal.condition || (*goal.condition)() ? TaskStatus::Succeeded : TaskStatus::Pending;
    } catch (...) {
        return entry.state->SetError(std::current_exception());
    }
}

} // namespace Engine::Detail
