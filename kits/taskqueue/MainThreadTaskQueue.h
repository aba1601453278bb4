#pragma once
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/TaskSource.h"
#include "kits/KitsModule.h"

namespace Kesto::Kit::Tools {

// Runs asynchronous jobs in the order in which they come, only so many at a time. Its owner disposes it.
class MainThreadTaskQueue {
public:
    MainThreadTaskQueue(std::string name, int maxConcurrency);
    MainThreadTaskQueue(const MainThreadTaskQueue&) = delete;
    ~MainThreadTaskQueue();

    // `job` takes a token and gives a Task, whose outcome is the result; its error is logged too. It starts inside
    // this call if there is room. Cancelling frees a running job's place at once; a waiting one ends at its turn.
    template <class F> auto Enqueue(F job, CancellationToken token = {}) {
        auto result = SourceFor(decltype(job(token))());
        Add(result, token, [job = std::move(job)](CancellationToken own) { return Attach(job(own), own); });
        return result.Task();
    }

    // The queue takes new jobs afterwards.
    void CancelAllTask();
    // Cancels all jobs, and every later one.
    void Dispose();

private:
    struct WorkItem;
    class State;

    template <class T> static TaskSource<T> SourceFor(Task<T>) { return {}; }
    void Add(AnyTaskSource result, CancellationToken token, std::function<AnyTask(CancellationToken)> start);

    // Shared with the running jobs, and with callers further up the stack.
    Held<State> _state;
};

} // namespace Kesto::Kit::Tools
