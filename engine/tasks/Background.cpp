/*
 * Runs jobs on up to four worker threads and hands their endings to the main thread. Add queues a
 * job and may start a thread; each worker loops in Work, taking jobs through Next and running
 * them. A job's completion is posted with its error, so the awaiting code resumes with the main
 * thread's posted work. One mutex guards the queue and the idle count.
 */
#include "engine/tasks/Background.h"
#include "engine/tasks/MainThread.h"
#include <atomic>
#include <condition_variable>
#include <deque>
#include <thread>
#include <vector>

namespace Engine {

namespace {

constexpr size_t MostWorkers = 4;

std::atomic<int> outsideWork = 0;

struct Job {
    std::move_only_function<void()> work;
    std::move_only_function<void(std::exception_ptr)> done;
    // Counts the job as outside work until it is destroyed, which is after Run has posted the
    // ending. A move copies this member, so the count rises before it falls.
    OutsideWork pending;

    void Run() {
        std::exception_ptr error;
        try {
            work();
        } catch (...) {
            error = std::current_exception();
        }
        MainThread::Post([work = std::move(work), done = std::move(done), error = std::move(error)]() mutable {
            // Lets go of what the work captured before the awaiting code resumes.
            work = nullptr;
            done(error);
        });
    }
};

class Workers {
public:
    void Add(Job job) {
        std::lock_guard lock(_mutex);
        _jobs.push_back(std::move(job));
        // Compares waiting jobs with idle workers: two queued jobs and one idle worker start
        // another thread, up to the limit.
        if (_jobs.size() > _idle && _threads.size() < MostWorkers)
            _threads.emplace_back([this](std::stop_token stop) { Work(stop); });
        _changed.notify_one();
    }

    void Stop() {
        // Dropping a job cancels its task, and the code that resumes may add another.
        while (!_threads.empty()) {
            // The queue is emptied first because a worker asked to stop still takes jobs it finds.
            // Clearing the threads then joins them, and the dropped jobs die last, outside the
            // lock.
            auto dropped = TakeJobs();
            _threads.clear();
        }
    }

private:
    std::deque<Job> TakeJobs() {
        std::lock_guard lock(_mutex);
        return std::exchange(_jobs, {});
    }

    std::optional<Job> Next(std::stop_token stop) {
        std::unique_lock lock(_mutex);
        ++_idle;
        bool found = _changed.wait(lock, stop, [this] { return !_jobs.empty(); });
        --_idle;
        if (!found) return std::nullopt;
        Job job = std::move(_jobs.front());
        _jobs.pop_front();
        return job;
    }

    void Work(std::stop_token stop) {
        while (auto job = Next(stop)) job->Run();
    }

    std::mutex _mutex;
    std::condition_variable_any _changed;
    std::deque<Job> _jobs;
    size_t _idle = 0;
    std::vector<std::jthread> _threads;
};

Workers& TheWorkers() {
    static auto& workers = *new Workers;
    return workers;
}

} // namespace

OutsideWork::OutsideWork() { ++outsideWork; }
OutsideWork::~OutsideWork() { --outsideWork; }
bool OutsideWork::Any() { return outsideWork > 0; }

void Detail::RunOnWorker(std::move_only_function<void()> work, std::move_only_function<void(std::exception_ptr)> done) {
    TheWorkers().Add({std::move(work), std::move(done), {}});
}

void Detail::StopWorkers() { TheWorkers().Stop(); }

} // namespace Engine
