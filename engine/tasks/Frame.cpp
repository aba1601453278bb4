/*
 * Advances the clocks and runs one frame's stages, waits, deferred work and posted work in a fixed
 * order. Step drives a normal frame, while Shutdown runs the closing stages and drops pending work
 * between them. Both refuse to be entered while either is running.
 */
#include "engine/tasks/Frame.h"
#include "engine/tasks/Background.h"
#include "engine/tasks/MainThread.h"
#include "engine/tasks/WaitList.h"

namespace Engine {

namespace {

using Detail::WaitList;

// After a long stall the fixed steps are dropped rather than made up for.
constexpr int MostFixedSteps = 16;

// A union with an empty destructor leaves its member undestroyed at exit.
union Undying {
    Frame frame;
    constexpr Undying() : frame() {}
    ~Undying() {}
};
constinit Undying storage;

void CheckAll(WaitList& waits) {
    waits.Collect();
    waits.Check();
}

} // namespace

constinit Frame& frame = storage.frame;

void Frame::Step(double seconds) {
    if (_stepping || _shuttingDown) throw Error("The frame cannot be stepped from inside itself");
    _stepping = true;
    ++_number;
    _realDeltaTime = std::max(seconds, 0.0);
    _deltaTime = _realDeltaTime * _timeScale;
    _realTime += _realDeltaTime;
    _time += _deltaTime;

    Run(Stage::Input);
    RunFixedSteps();
    RunTaskStep();
    Run(Stage::Update);
    Run(Stage::Animation);
    Run(Stage::LateUpdate);
    MainThread::RunPosted();
    Run(Stage::Destroy);
    Run(Stage::Layout);
    Run(Stage::Draw);
    CheckAll(WaitList::EndOfFrame());
    _stepping = false;
}

void Frame::Shutdown() {
    if (_stepping || _shuttingDown) throw Error("The frame cannot be shut down from inside itself");
    _shuttingDown = true;
    Run(Stage::Close);
    Run(Stage::Quit);
    Run(Stage::TearDown);
    DropPendingWork();
    Run(Stage::Reset);
    DropPendingWork();
    // Code that was cancelled just now may have made objects on its way out.
    Run(Stage::TearDown);
    // Clears the scale and the fixed-step backlog, while the frame number and the clocks run on.
    _timeScale = 1;
    _fixedTime = _time;
    _shuttingDown = false;
}

void Frame::Defer(std::function<void()> work) { _deferred.push_back(std::move(work)); }

void Frame::SetTimeScale(double scale) { _timeScale = std::max(scale, 0.0); }

void Frame::RunFixedSteps() {
    // Limits the backlog to 16 * 0.02 = 0.32 seconds: after a step of 10 seconds the fixed clock
    // jumps to 0.32 behind and 16 steps follow.
    _fixedTime = std::max(_fixedTime, _time - MostFixedSteps * FixedDeltaTime);
    // The small tolerance keeps rounding from putting off a step that is just due.
    while (_fixedTime + FixedDeltaTime <= _time + 1e-9) {
        _fixedTime += FixedDeltaTime;
        WaitList::FixedStep().Collect();
        Run(Stage::Fixed);
        WaitList::FixedStep().Check();
    }
}

void Frame::RunTaskStep() {
    WaitList::TaskStep().Collect();
    // The list is swapped out first, so work deferred by this work lands in a new list and runs in
    // the next frame.
    for (auto& work : std::exchange(_deferred, {})) Guard(work);
    WaitList::TaskStep().Check();
}

void Frame::DropPendingWork() {
    for (auto* waits : {&WaitList::FixedStep(), &WaitList::TaskStep(), &WaitList::EndOfFrame()}) CheckAll(*waits);
    // Workers stop before the posted work is dropped, because a job that is still running posts
    // its ending.
    Detail::StopWorkers();
    MainThread::DropPosted();
    while (!_deferred.empty()) std::exchange(_deferred, {});
}

} // namespace Engine
