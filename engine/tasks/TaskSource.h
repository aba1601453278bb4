#pragma once
#include "engine/tasks/Task.h"

namespace Engine {

namespace Detail {

// Counts the copies of one source; the last to go cancels an unfinished task.
struct SourceState {
    unsigned refs = 0;
    Counted<TaskState> task;
    ~SourceState();
};

} // namespace Detail

// What every TaskSource can do, whatever its result.
class AnyTaskSource {
public:
    // False for an empty source and once the task has ended.
    bool Pending() const { return _source && _source->task->status == TaskStatus::Pending; }
    explicit operator bool() const { return bool(_source); }

    // An error that is a cancellation cancels.
    bool Fail(std::exception_ptr error) const;
    template <class E> bool Fail(E error) const { return Fail(std::make_exception_ptr(std::move(error))); }
    bool Cancel() const { return End(TaskStatus::Cancelled); }
    // Ends as the finished task did, whose result must be of this source's type. Whoever keeps the task keeps the result.
    bool EndLike(AnyTask finished) const;

    AnyTask Task() const { return AnyTask(_source ? _source->task : nullptr); }

protected:
    AnyTaskSource() = default;
    explicit AnyTaskSource(Detail::TaskState* state) : _source(new Detail::SourceState{0, state}) {}
    bool End(TaskStatus how) const;

    Detail::Counted<Detail::SourceState> _source;
};

// A task that is ended by hand. The first ending wins and answers true; the awaiting code resumes inside that call,
// so change state first. Copies are one source; when the last is dropped unfinished, the task is cancelled.
template <class T = void> class TaskSource : public AnyTaskSource {
public:
    TaskSource() : AnyTaskSource(new Detail::ValueState<T>) {}
    // An empty source, for a field that is filled later. Ending it does nothing.
    TaskSource(std::nullptr_t) {}

    template <class... V> bool Complete(V&&... value) const {
        if (!Pending()) return false;
        if constexpr (!std::is_void_v<T>)
            static_cast<Detail::ValueState<T>*>(_source->task.Get())->value.emplace(std::forward<V>(value)...);
        return End(TaskStatus::Succeeded);
    }

    Engine::Task<T> Task() const { return Engine::Task<T>(AnyTaskSource::Task().State()); }
};

} // namespace Engine
