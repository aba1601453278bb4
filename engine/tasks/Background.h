#pragma once
#include "engine/tasks/TaskSource.h"
#include <functional>

namespace Engine {

// While one of these lives, another thread is doing something whose end the main thread will hear of. The player
// without a display lets such work end before it moves its clock, so that a script sees the same on every run.
class OutsideWork {
public:
    OutsideWork();
    OutsideWork(const OutsideWork&) : OutsideWork() {}
    ~OutsideWork();

    static bool Any();
};

namespace Detail {
void RunOnWorker(std::move_only_function<void()> work, std::move_only_function<void(std::exception_ptr)> done);
// Waits for the running jobs and drops the others.
void StopWorkers();
} // namespace Detail

// Runs `work` on a worker thread, where it must touch no task, token or scene object. The awaiting code resumes on
// the main thread, with the other posted work, and gets the result or the error.
template <class F, class T = std::invoke_result_t<F>> Task<T> RunInBackground(F work) {
    TaskSource<T> source;
    if constexpr (std::is_void_v<T>) {
        Detail::RunOnWorker(std::move(work),
                            [source](std::exception_ptr error) { error ? source.Fail(error) : source.Complete(); });
    } else {
        auto result = std::make_shared<std::optional<T>>();
        Detail::RunOnWorker([result, work = std::move(work)]() mutable { result->emplace(work()); },
                            [result, source](std::exception_ptr error) {
                                error ? source.Fail(error) : source.Complete(std::move(**result));
                            });
    }
    return source.Task();
}

} // namespace Engine
