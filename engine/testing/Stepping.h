#pragma once
#include "engine/tasks/Frame.h"
#include "engine/tasks/Task.h"

// Every test starts with a fresh frame: the tests' main shuts it down after each one, and fails a test that leaves a
// coroutine waiting for ever.
namespace Engine::Testing {

void StepFrames(int count);
// In frames of a sixtieth of a second.
void StepSeconds(double seconds);

// Steps until the condition holds, giving other threads time; false when the wall clock has passed the limit first.
// The frame's clock moves as fast as the wall clock, so time limits in the code do not run out early.
[[nodiscard]] bool StepUntil(const std::function<bool()>& condition, double limitSeconds = 30);

// Steps until the task has ended, and gives its value or raises its error.
template <class T> T Await(Task<T> task) {
    if (!StepUntil([&] { return task.Finished(); })) throw Error("The awaited task did not end");
    return task.Result();
}

} // namespace Engine::Testing
