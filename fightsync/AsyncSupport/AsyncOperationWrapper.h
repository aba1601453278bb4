#pragma once
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/TaskSource.h"
#include "fightsync/FightSyncModule.h"

namespace Orbel::Kit::AsyncSupport {

// All of an AsyncOperationWrapper that does not depend on its result.
class AsyncOperationBase : public Shared {
public:
    TaskStatus Status() const { return _source.Task().Status(); }
    bool IsCompleted() const { return Status() != TaskStatus::Pending; }
    bool IsCanceled() const { return Status() == TaskStatus::Cancelled; }
    bool IsFaulted() const { return Status() == TaskStatus::Faulted; }
    bool Succeeded() const { return Status() == TaskStatus::Succeeded; }
    // What SetFailed was given.
    const std::exception_ptr& Exception() const { return _exception; }

    // Logs nothing. False, changing nothing, once the operation has completed.
    bool SetFailed(std::exception_ptr error);

protected:
    explicit AsyncOperationBase(AnyTaskSource source) : _source(std::move(source)) {}

    // Starts the work, which completes the operation at once or later. An error that it raises is logged and fails it.
    virtual void RunAsyncCore(CancellationToken token) = 0;
    // After those who wait for the operation have resumed.
    virtual void OnCancellationRequested() {}

    void Run(CancellationToken token);
    // Stops listening to the token. False when the operation has completed already.
    bool BeginCompleting();

private:
    void Cancel();

    AnyTaskSource _source;
    std::exception_ptr _exception;
    Subscription _cancellationRegistration;
};

// Work that is started once and completes once: the first of SetCompleted, SetFailed and its token's cancellation wins.
// Whoever waits resumes inside that call.
template <class TResult = void> class AsyncOperationWrapper : public AsyncOperationBase {
public:
    // Raises an Error when the operation has completed. The work starts even with a token that is cancelled already.
    Task<TResult> RunAsync(CancellationToken token = {}) {
        Task<TResult> task = ToTask();
        Run(std::move(token));
        return task;
    }
    Task<TResult> ToTask() const { return _result.Task(); }

    // False, changing nothing, once the operation has completed.
    template <class... V> bool SetCompleted(V&&... result) {
        return BeginCompleting() && TaskSource(_result).Complete(std::forward<V>(result)...);
    }

protected:
    explicit AsyncOperationWrapper(TaskSource<TResult> result = {}) : AsyncOperationBase(result), _result(result) {}

private:
    TaskSource<TResult> _result;
};

} // namespace Orbel::Kit::AsyncSupport
