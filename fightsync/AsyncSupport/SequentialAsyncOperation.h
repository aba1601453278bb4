#pragma once
#include "fightsync/AsyncSupport/AsyncOperationWrapper.h"

namespace Orbel::Kit::AsyncSupport {

// Runs its child tasks one after another. The first error is logged and fails it; cancelling ends it at once, even
// where the running child takes no notice.
class SequentialAsyncOperation : public AsyncOperationWrapper<> {
public:
    using ChildTaskFactory = std::function<Task<>(CancellationToken)>;

    // One that is added after the first child has started is not run. Raises an Error once the operation has completed.
    void AddChildTask(ChildTaskFactory taskFactory);

protected:
    void RunAsyncCore(CancellationToken token) override;

private:
    Task<> RunChildren(std::vector<ChildTaskFactory> factories, CancellationToken token);

    std::vector<ChildTaskFactory> _childTaskFactories;
};

} // namespace Orbel::Kit::AsyncSupport
