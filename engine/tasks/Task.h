#pragma once
#include "engine/tasks/Promise.h"

namespace Engine {

namespace Detail {

// Resumes inside the call that finishes the task; does not suspend for a finished one.
struct Awaiter : Waiter {
    Counted<TaskState> state;

    explicit Awaiter(Counted<TaskState> awaited);
    bool await_ready() const noexcept { return state->status != TaskStatus::Pending; }
    void await_suspend(std::coroutine_handle<> waiting) noexcept {
        coroutine = waiting;
        state->waiters.Append(*this);
    }
    template <class T> T Take() { return static_cast<ValueState<T>*>(state.Get())->Take(); }
};

template <class T> struct ValueAwaiter : Awaiter {
    using Awaiter::Awaiter;
    T await_resume() { return Take<T>(); }
};

} // namespace Detail

// A task, whatever its result. A default-made one is empty: it tests false, and awaiting it raises an Error.
class [[nodiscard]] AnyTask {
public:
    AnyTask() = default;
    explicit AnyTask(Detail::Counted<Detail::TaskState> state) : _state(std::move(state)) {}

    explicit operator bool() const { return bool(_state); }
    TaskStatus Status() const { return _state ? _state->status : TaskStatus::Pending; }
    bool Finished() const { return Status() != TaskStatus::Pending; }
    bool Succeeded() const { return Status() == TaskStatus::Succeeded; }
    // What it raised, or null. Whoever asks has seen the error: it is not logged any more.
    std::exception_ptr Exception() const;

    const Detail::Counted<Detail::TaskState>& State() const& { return _state; }
    Detail::Counted<Detail::TaskState> State() && { return std::move(_state); }

private:
    Detail::Counted<Detail::TaskState> _state;
};

// A coroutine that starts at once and runs to its first real wait. Copies are the same task. Any number of callers
// may await it, before or after its end, and each gets the outcome. Main thread only.
template <class T = void> class [[nodiscard]] Task : public AnyTask {
public:
    using AnyTask::AnyTask;

    // The value of a finished task; raises what awaiting it would, and an Error while it is pending.
    T Result() const { return Detail::Awaiter(State()).Take<T>(); }

    auto operator co_await() const& { return Detail::ValueAwaiter<T>(State()); }
    auto operator co_await() && { return Detail::ValueAwaiter<T>(std::move(*this).State()); }
};

inline Task<> Detail::Promise<void>::get_return_object() { return Task<>(_state = new ValueState<void>); }

template <class T> struct QuietResult {
    bool Cancelled = false;
    T Value{};
};
template <> struct QuietResult<void> {
    bool Cancelled = false;
};

struct AttemptOutcome {
    TaskStatus Status;
    // Null after a success, and after a cancellation that nobody raised.
    std::exception_ptr Exception;
};
template <class T> struct AttemptResult : AttemptOutcome {
    std::optional<T> Value;
};
template <> struct AttemptResult<void> : AttemptOutcome {};

namespace Detail {

template <class T> struct QuietAwaiter : Awaiter {
    using Awaiter::Awaiter;
    QuietResult<T> await_resume() {
        if (state->status == TaskStatus::Cancelled) return {true};
        if constexpr (std::is_void_v<T>) {
            Take<T>();
            return {};
        } else {
            return {false, Take<T>()};
        }
    }
};

template <class T> struct AttemptAwaiter : Awaiter {
    using Awaiter::Awaiter;
    AttemptResult<T> await_resume() {
        state->errorSeen = true;
        AttemptResult<T> result{{state->status, state->error}};
        if constexpr (!std::is_void_v<T>) {
            if (state->status == TaskStatus::Succeeded) result.Value.emplace(Take<T>());
        }
        return result;
    }
};

} // namespace Detail

// co_await Quiet(task) gives {Cancelled, Value}, and raises only other errors.
template <class T> [[nodiscard]] auto Quiet(Task<T> task) { return Detail::QuietAwaiter<T>(std::move(task).State()); }

// co_await Attempt(task) gives every outcome as a value, for C++ forbids waiting inside a catch.
template <class T> [[nodiscard]] auto Attempt(Task<T> task) {
    return Detail::AttemptAwaiter<T>(std::move(task).State());
}
[[nodiscard]] inline auto Attempt(AnyTask task) { return Detail::AttemptAwaiter<void>(std::move(task).State()); }

// Lets a task run on by itself: a cancellation ends it silently, any other error goes to the log.
inline void Forget(const AnyTask&) {}

// Tasks that have ended already.
Task<> CompletedTask();
template <class T> Task<T> CompletedTask(T value) { co_return std::move(value); }
template <class T = void> Task<T> CancelledTask() {
    Task<T> task(new Detail::ValueState<T>);
    task.State()->status = TaskStatus::Cancelled;
    return task;
}
template <class T = void> Task<T> FailedTask(std::exception_ptr error) {
    Task<T> task(new Detail::ValueState<T>);
    task.State()->status = task.State()->SetError(std::move(error));
    return task;
}

} // namespace Engine
