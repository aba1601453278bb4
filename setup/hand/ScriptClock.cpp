/*
 * Steps the frame while the system clock is frozen, so that clock moves only by what Step is
 * given. Before each frame, outside work gets time to end and what it has posted is run on this
 * thread. Listeners then hear the processor time of both together.
 */
#include "setup/hand/ScriptClock.h"
#include "engine/io/Application.h"
#include "engine/io/SystemClock.h"
#include "engine/tasks/Background.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/MainThread.h"
#include "setup/hand/ProcessorTime.h"
#include <cmath>
#include <thread>

namespace Setup {

ScriptClock::ScriptClock(std::chrono::duration<double> patience) : _patience(patience) { SystemClock::Freeze(); }

void ScriptClock::Step(double seconds) {
    double posted = LetOutsideWorkEnd(seconds);
    SystemClock::Advance(seconds);
    Stepped(posted + ProcessorTime::OfThread([&] { frame.Step(seconds); }));
}

void ScriptClock::Pass(double seconds) {
    // The small allowance keeps a rounding error from adding a frame: 0.1 seconds stay 6 frames
    // even if the product comes out a hair above 6.
    int frames = std::max(int(std::ceil(seconds * FramesPerSecond - 1e-6)), 1);
    for (int i = 0; i < frames && !Application::QuitRequested(); ++i) Step(seconds / frames);
}

double ScriptClock::LetOutsideWorkEnd(double frameSeconds) {
    using namespace std::chrono;
    // After giving up, the next wait lasts only as long as the frame; full patience returns once a
    // wait ends with nothing busy.
    auto limit = steady_clock::now() + (_gaveUp ? duration<double>(frameSeconds) : _patience);
    double posted = 0;
    while (true) {
        // Asked before and after: work posts its end before it is over, and what is posted may start more.
        bool wasBusy = OutsideWork::Any();
        posted += ProcessorTime::OfThread(MainThread::RunPosted);
        _gaveUp = wasBusy || OutsideWork::Any();
        if (!_gaveUp || steady_clock::now() >= limit) return posted;
        std::this_thread::sleep_for(200us);
    }
}

} // namespace Setup
