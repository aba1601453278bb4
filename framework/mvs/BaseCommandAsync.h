#pragma once
#include "framework/mvs/CoreCommandAsync.h"

namespace Orbel::Kit::MVS {

// An asynchronous command by its result alone, for code that does not know its arguments.
template <class TResult> class TaskCommandResultAsync : public CoreCommandAsync {
public:
    // The default value unless it has succeeded.
    TResult Result() const { return Outcome() ? Task<TResult>(Outcome().State()).Result() : TResult(); }

protected:
    Task<TResult> ToTask() { return Task<TResult>(CallersTask().State()); }
    template <class... V> void SetComplete(V&&... value) {
        TaskSource<TResult> done;
        done.Complete(std::forward<V>(value)...);
        SetOutcome(done.Task());
    }

private:
    AnyTaskSource NewSource() const final { return TaskSource<TResult>(); }
};

using TaskCommandAsync = TaskCommandResultAsync<void>;

// A command that runs once and disposes itself:
//
//     class GetTasksCommand : public BaseCommandResultAsync<CommonResult<TaskList>, int> {
//         Task<CommonResult<TaskList>> ExecuteCore(int day) override;
//     };
//     auto tasks = co_await Context()->GetCommand<GetTasksCommand>()->Execute(day);
template <class TResult, class... A> class BaseCommandResultAsync : public TaskCommandResultAsync<TResult> {
public:
    // Starts the work inside the call and never raises: errors arrive through the task. A later call joins the run
    // or gets its outcome, and its arguments are dropped. Callers resume where the work ends or the token is cancelled.
    Task<TResult> Execute(A... arguments) {
        auto self = this->shared_from_this();
        if (this->BeginRun()) Forget(this->RunAsync(StartWork(std::move(arguments)...)));
        return this->ToTask();
    }

protected:
    virtual Task<TResult> ExecuteCore(A... arguments) = 0;

private:
    Task<TResult> StartWork(A... arguments) {
        try {
            return Attach(ExecuteCore(std::move(arguments)...), this->Token());
        } catch (...) {
            return FailedTask<TResult>(std::current_exception());
        }
    }
};

template <class... A> using BaseCommandAsync = BaseCommandResultAsync<void, A...>;

} // namespace Orbel::Kit::MVS
