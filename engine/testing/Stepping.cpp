/*
 * Drives the frame by hand: by a count, by simulated time, or in step with the wall clock until a
 * condition holds.
 */
#include "engine/testing/Stepping.h"
#include <chrono>
#include <cmath>
#include <thread>

namespace Engine::Testing {

void StepFrames(int count) {
    while (count-- > 0) frame.Step();
}

void StepSeconds(double seconds) {
    // Taking off 1e-6 keeps a product that rounding left just above a whole number from costing an
    // extra frame. 0.25 seconds make 15 frames, and 0 still makes one.
    int count = std::max(1, int(std::ceil(seconds * 60 - 1e-6)));
    for (int i = 0; i < count; ++i) frame.Step(seconds / count);
}

bool StepUntil(const std::function<bool()>& condition, double limitSeconds) {
    using Seconds = std::chrono::duration<double>;
    auto start = std::chrono::steady_clock::now(), last = start;
    while (!condition()) {
        if (Seconds(last - start).count() > limitSeconds) return false;
        std::this_thread::sleep_for(std::chrono::microseconds(500));
        auto now = std::chrono::steady_clock::now();
        // After a stall the frame's clock moves by a tenth of a second at most.
        frame.Step(std::min(Seconds(now - last).count(), 0.1));
        last = now;
    }
    return true;
}

} // namespace Engine::Testing
