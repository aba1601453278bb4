#pragma once
#include "engine/core/Event.h"
#include "setup/SetupModule.h"
#include <chrono>

namespace Setup {

// Steps the frame for a script. The device's clocks stand still between its steps, and what other threads are doing
// ends before each frame, so that a script sees the same on every run, however slow the machine is.
class ScriptClock {
public:
    static constexpr int FramesPerSecond = 60;

    // Work that takes longer than `patience`, as a request to a silent server does, is waited for in real time from
    // then on, so that the game's own time limits still run out.
    explicit ScriptClock(std::chrono::duration<double> patience = std::chrono::seconds(5));

    // One frame.
    void Step(double seconds);
    // In frames of at most a sixtieth of a second, and at least one; it stops when the application quits.
    void Pass(double seconds);

    // After each frame, with the processor time that it took on this thread.
    Event<double> Stepped;

private:
    // Answers the processor time of what that work has posted.
    double LetOutsideWorkEnd(double frameSeconds);

    std::chrono::duration<double> _patience;
    bool _gaveUp = false;
};

} // namespace Setup
