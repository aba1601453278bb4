#pragma once
#include "engine/core/Event.h"
#include <array>
#include <cstdint>

namespace Engine {

// The places where the engine's systems do their work, in the order in which a frame reaches them.
enum class Stage {
    Input,
    Fixed, // none to several times; then queued work, waits and timers
    Update,
    Animation,
    LateUpdate, // then work posted by other threads
    Destroy,
    Layout,
    Draw, // then the waits for the end of the frame

    // Reached by Shutdown only.
    Close,    // the application closes what it has opened, while all that this relies on still works
    Quit,     // what the application stands on ends; scene objects are still there
    TearDown, // scene objects are destroyed; then all waits are cancelled
    Reset,    // systems forget their state
};

// The clocks and the order of work. The player steps it by the wall clock, tests by hand.
class Frame {
public:
    static constexpr double FixedDeltaTime = 0.02;

    void Step(double seconds = 1.0 / 60);
    // Ends everything that is running. Afterwards the frame can be stepped again, as the next test does.
    void Shutdown();
    bool ShuttingDown() const { return _shuttingDown; }

    // A system subscribes on its first use, and detaches the subscription.
    const Event<>& At(Stage stage) const { return _stages[size_t(stage)]; }
    // Runs in the next task step, in order, before the waits; never inline.
    void Defer(std::function<void()> work);

    int64_t Number() const { return _number; }
    double Time() const { return _time; }
    double RealTime() const { return _realTime; }
    double DeltaTime() const { return _deltaTime; }
    double RealDeltaTime() const { return _realDeltaTime; }
    double TimeScale() const { return _timeScale; }
    // Counts from the next frame on.
    void SetTimeScale(double scale);

private:
    void Run(Stage stage) { _stages[size_t(stage)](); }
    void RunFixedSteps();
    void RunTaskStep();
    void DropPendingWork();

    std::array<Event<>, size_t(Stage::Reset) + 1> _stages;
    std::vector<std::function<void()>> _deferred;
    int64_t _number = 0;
    double _time = 0, _realTime = 0, _deltaTime = 0, _realDeltaTime = 0, _fixedTime = 0, _timeScale = 1;
    bool _stepping = false, _shuttingDown = false;
};

// Never destroyed, so that it is there for the destructors of other statics.
extern Frame& frame;

} // namespace Engine
