/*
 * Measures what it costs to resume coroutines and to check waits in a frame. The bare coroutines
 * give a yardstick for 1000 tasks that are each ended through a source of their own. The last
 * benchmark steps the frame with many waits that stay pending.
 */
#include "engine/tasks/Frame.h"
#include "engine/tasks/TaskSource.h"
#include "engine/tasks/Wait.h"
#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

constexpr int Waiting = 1000;

struct Bare {
    struct promise_type {
        Bare get_return_object() { return {std::coroutine_handle<promise_type>::from_promise(*this)}; }
        std::suspend_never initial_suspend() { return {}; }
        // The frame frees itself at its end, so a handle may be resumed just once and needs no
        // destroy.
        std::suspend_never final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() {}
    };
    std::coroutine_handle<> handle;
};

Bare CountBare(int* count) {
    co_await std::suspend_always();
    ++*count;
}

Task<> Count(Task<> wait, int* count) {
    co_await std::move(wait);
    ++*count;
}

// The yardsticks resume coroutines that then run to their end; making them is not measured.
void Yardstick_Resume1000BareCoroutines(benchmark::State& state) {
    int count = 0;
    for (auto _ : state) {
        state.PauseTiming();
        std::vector<Bare> all;
        for (int i = 0; i < Waiting; ++i) all.push_back(CountBare(&count));
        state.ResumeTiming();
        for (auto& bare : all) bare.handle.resume();
    }
}
BENCHMARK(Yardstick_Resume1000BareCoroutines);

void Resume1000WaitingTasks(benchmark::State& state) {
    int count = 0;
    std::vector<TaskSource<>> sources;
    std::vector<Task<>> tasks;
    for (auto _ : state) {
        state.PauseTiming();
        tasks.clear();
        sources = std::vector<TaskSource<>>(Waiting);
        for (auto& source : sources) tasks.push_back(Count(source.Task(), &count));
        state.ResumeTiming();
        for (auto& source : sources) source.Complete();
    }
}
BENCHMARK(Resume1000WaitingTasks);

void FrameWithRunningWaits(benchmark::State& state) {
    for (int i = 0; i < state.range(); ++i) Forget(Wait::Seconds(1e9));
    for (auto _ : state) frame.Step();
    using benchmark::Counter;
    // The rate is waits times steps over time, inverted: 1000 waits and 10 steps in 1 ms make
    // 10,000,000 a second, so 100 ns per wait.
    state.counters["per wait"] = Counter(double(state.range()), Counter::kIsIterationInvariantRate | Counter::kInvert);
    // Cancels the waits left over, so that the next run does not step them as well.
    frame.Shutdown();
}
BENCHMARK(FrameWithRunningWaits)->Arg(1'000)->Arg(100'000);

} // namespace
