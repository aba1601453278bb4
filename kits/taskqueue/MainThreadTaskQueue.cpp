/*
 * Queues jobs and runs them in order in a limited number of places. Add links each job to its
 * caller's token and the queue's own, then TryProcessNext starts jobs while places are free. Run
 * waits for the outcome, passes it to the caller, gives the place back and asks for the next job.
 * No lock guards the shared state, so all calls must come from one thread.
 */
#include "kits/taskqueue/MainThreadTaskQueue.h"
#include "foundation/Log.h"
#include <deque>

namespace Kesto::Kit::Tools {

struct MainThreadTaskQueue::WorkItem {
    std::function<AnyTask(CancellationToken)> start;
    AnyTaskSource result;
    CancellationSource cancellation;
    // Jobs that share it hear of its end one by one, and the first makes room for the next before that one has heard.
    CancellationToken caller;

    // A throw from the job becomes a failed task; otherwise Run would stop here and never give its
    // place back.
    AnyTask Start() const {
        try {
            return cancellation.IsCancelled() || caller.IsCancelled() ? CancelledTask() : start(cancellation.Token());
        } catch (...) {
            return FailedTask(std::current_exception());
        }
    }
};

class MainThreadTaskQueue::State : public Shared {
public:
    std::string name;
    // The maximum less the running jobs: with 2 places and one job running it is 1.
    int freePlaces = 0;
    bool disposed = false;
    CancellationSource cancellation;
    std::deque<WorkItem> waiting;

    void TryProcessNext() {
        // Jobs that end at once come back here; the loop further up takes the next, so the stack stays flat.
        if (std::exchange(_starting, true)) return;
        auto self = Self();
        while (freePlaces > 0 && !waiting.empty()) {
            auto item = std::move(waiting.front());
            waiting.pop_front();
            // Run goes as far as its first wait inside this call, so freePlaces has already
            // dropped when the loop tests it again.
            Forget(Run(std::move(item)));
        }
        _starting = false;
    }

private:
    Task<> Run(WorkItem item) {
        freePlaces--;
        auto job = item.Start();
        auto outcome = co_await Attempt(job);
        if (outcome.Status != TaskStatus::Succeeded && outcome.Status != TaskStatus::Cancelled)
            Log::Exception(outcome.Exception);
        item.cancellation.Dispose();
        // A job that the caller enqueues on hearing this still finds the place taken.
        item.result.EndLike(std::move(job));
        freePlaces++;
        TryProcessNext();
    }

    bool _starting = false;
};

MainThreadTaskQueue::MainThreadTaskQueue(std::string name, int maxConcurrency) : _state(std::make_shared<State>()) {
    _state->name = std::move(name);
    _state->freePlaces = maxConcurrency;
}

MainThreadTaskQueue::~MainThreadTaskQueue() {
    if (_state->disposed) return;
    Log::Error(this, _state->name, "Dispose 被终结器释放需要检测代码,请检查代码是否正确释放资源句柄！");
    Dispose();
}

void MainThreadTaskQueue::Add(AnyTaskSource result, CancellationToken token,
                              std::function<AnyTask(CancellationToken)> start) {
    if (_state->disposed) Log::Warning(this, _state->name, "EnqueueCore _disposed!");
    if (_state->disposed || token.IsCancelled()) {
        result.Cancel();
        return;
    }
    auto cancellation = CancellationSource::Linked({token, _state->cancellation.Token()});
    _state->waiting.push_back({std::move(start), std::move(result), std::move(cancellation), token});
    _state->TryProcessNext();
}

void MainThreadTaskQueue::CancelAllTask() {
    // The new source comes first, so jobs enqueued in answer to the cancelling are not caught by
    // it. The waiting jobs go before the running ones are cancelled, or a freed place could start
    // one of them.
    auto running = std::exchange(_state->cancellation, {});
    for (auto& item : std::exchange(_state->waiting, {})) item.result.Cancel();
    running.Cancel();
}

void MainThreadTaskQueue::Dispose() {
    // Set first, so that jobs enqueued while the others are being cancelled are refused.
    _state->disposed = true;
    CancelAllTask();
}

} // namespace Kesto::Kit::Tools
