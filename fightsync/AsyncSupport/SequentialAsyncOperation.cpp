/*
 * Awaits the children in order inside one coroutine, which then completes or fails the operation.
 */
#include "fightsync/AsyncSupport/SequentialAsyncOperation.h"
#include "foundation/Log.h"

namespace Orbel::Kit::AsyncSupport {

void SequentialAsyncOperation::AddChildTask(ChildTaskFactory taskFactory) {
    if (IsCompleted()) throw Error("Cannot add tasks after execution has started");
    _childTaskFactories.push_back(std::move(taskFactory));
}

void SequentialAsyncOperation::RunAsyncCore(CancellationToken token) {
    if (_childTaskFactories.empty()) Log::Warning(this, "RunAsyncCore", "没有子任务, 直接完成");
    // The coroutine reports through SetCompleted and SetFailed, so its own task is dropped.
    Forget(RunChildren(_childTaskFactories, token));
}

// Takes the list by value, so that AddChildTask cannot disturb the loop.
Task<> SequentialAsyncOperation::RunChildren(std::vector<ChildTaskFactory> factories, CancellationToken token) {
    size_t finished = 0;
    try {
        for (; finished < factories.size(); ++finished) co_await Attach(factories[finished](token), token);
        SetCompleted();
    } catch (...) {
        auto error = std::current_exception();
        // Cancel has already completed the operation, so there is nothing to log or set.
        if (IsCancellation(error) && token.IsCancelled()) co_return;
        Log::Error(this, "子任务运行异常,请检查", finished, error);
        SetFailed(error);
    }
}

} // namespace Orbel::Kit::AsyncSupport
