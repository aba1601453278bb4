/*
 * Ends tasks and delivers their outcome. Leave and Finish both go through FinishButLast, which
 * sets the status and then wakes the waiters. An error stays in the state until someone reads or
 * raises it, and one that nobody saw is logged when the state is destroyed.
 */
#include "engine/tasks/Task.h"
#include "engine/core/EngineLog.h"

namespace Engine {

namespace Detail {

TaskState::~TaskState() {
    if (status == TaskStatus::Faulted && !errorSeen) EngineLog::Exception(error);
}

std::coroutine_handle<> TaskState::FinishButLast(TaskStatus how) noexcept {
    status = how;
    // The status is set first, so code resumed here that awaits this task again does not suspend.
    // Each waiter leaves the ring before it runs, because running may destroy it and others.
    while (!waiters.Alone()) {
        auto& waiter = static_cast<Waiter&>(*waiters.next);
        waiter.Unlink();
        if (waiter.call)
            waiter.call(waiter);
        else if (waiters.Alone())
            return waiter.coroutine;
        else
            waiter.coroutine.resume();
    }
    return std::noop_coroutine();
}

TaskStatus TaskState::SetError(std::exception_ptr raised) noexcept {
    error = std::move(raised);
    return IsCancellation(error) ? TaskStatus::Cancelled : TaskStatus::Faulted;
}

void TaskState::Raise() {
    if (status == TaskStatus::Pending) throw Error("The task has not ended yet");
    errorSeen = true;
    if (error) std::rethrow_exception(error);
    throw CancelledError();
}

std::coroutine_handle<> PromiseBase::Leave(PromiseBase& promise, std::coroutine_handle<> frame) noexcept {
    // The status and the reference must be taken out before the frame goes, for the promise dies
    // with it.
    auto state = std::move(promise._state);
    auto result = promise._result;
    frame.destroy();
    return state->FinishButLast(result);
}

void ThrowUnshared() {
    throw Error("A member coroutine needs its object in a shared_ptr, and cannot run in a constructor or destructor");
}

Awaiter::Awaiter(Counted<TaskState> awaited) : state(std::move(awaited)) {
    if (!state) throw Error("An empty task cannot be awaited");
}

} // namespace Detail

int RunningCoroutines() { return Detail::runningCoroutines; }

std::exception_ptr AnyTask::Exception() const {
    if (!Finished()) return nullptr;
    _state->errorSeen = true;
    return _state->error;
}

Task<> CompletedTask() { co_return; }

} // namespace Engine
