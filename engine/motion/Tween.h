#pragma once
#include "engine/motion/Curve.h"
#include "engine/motion/Ease.h"
#include "engine/motion/MotionValue.h"
#include "engine/motion/TweenKey.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Timer.h"

namespace Engine {

namespace Detail {
class Timeline;
}

ENUM(LoopType, Restart, Yoyo)

// Whether jumping to the end also runs the callbacks that a sequence has at times not yet reached.
enum class TimedCallbacks { Skip, Run };

// What cancelling a wait does to the tween (finish it, or stop it where it is), and whether the wait ends as cancelled.
enum class OnCancel { Finish, FinishAndCancel, Stop, StopAndCancel };

// A handle on a change over time; Tweens.h makes them. Copies are the same tween, and dropping them does not stop it.
// Everything is harmless on an empty handle and after the tween's end. Callbacks may start, kill and complete any
// tween; their errors are logged.
//
// A tween first moves in the next animation step, and reads its start value then, after its delay. When what it moves,
// its target or its id is destroyed, it ends without any callback.
class Tween {
public:
    using Callback = std::function<void()>;
    static constexpr int Forever = -1;

    Tween() = default;
    explicit Tween(std::shared_ptr<Detail::Timeline> timeline) : _timeline(std::move(timeline)) {}

    // OutQuad at first. A sequence is Linear, and its ease bends the time of all that it holds.
    Tween SetEase(Ease ease) const;
    Tween SetEase(Ease ease, double overshoot, double period = Swing().period) const;
    Tween SetEase(Curve curve) const;
    Tween SetDelay(double seconds) const;
    // The number of passes, or Forever. With Yoyo, each way is a pass.
    Tween SetLoops(int count, LoopType type = LoopType::Restart) const;
    Tween SetClock(Clock clock) const;
    // The end value counts from the start value.
    Tween SetRelative() const;
    // Starts from this value, which is applied inside the call.
    Tween From(MotionValue start) const;
    // Tweens::Kill finds it by either. The target is at first the component that it moves.
    Tween SetTarget(TweenKey target) const;
    Tween SetId(TweenKey id) const;
    // With false it stays after completing, to be played backwards or restarted, until it is killed.
    Tween SetAutoKill(bool autoKill) const;

    // One callback each; a later one replaces it.
    Tween OnStart(Callback callback) const;
    // After the values were set.
    Tween OnUpdate(Callback callback) const;
    Tween OnComplete(Callback callback) const;
    // Inside the call that kills it, and after OnComplete.
    Tween OnKill(Callback callback) const;
    // When playing backwards has reached the start, where it then pauses.
    Tween OnRewind(Callback callback) const;

    // Nothing happens to a tween inside a sequence, which is reached through that sequence.
    void Play() const;
    void Pause() const;
    void PlayBackwards() const;
    void Restart() const;
    // Leaves the values where they are, and runs no callback but OnKill.
    void Kill() const;
    // Jumps to the end and runs the completion callbacks, nested ones too. An endless tween is killed instead.
    void Complete(TimedCallbacks timed = TimedCallbacks::Skip) const;

    // Not killed yet, by hand or by completing.
    bool IsActive() const;
    bool IsPlaying() const;
    // All passes, without its own delay; infinite for an endless one, 0 for an empty handle.
    double Duration() const;

    // Resumes inside the call that completes it, kills it or cancels the token. Ends normally however the tween ends,
    // unless `how` says otherwise for the token. `co_await tween` is the same without a token.
    Task<> Wait(CancellationToken token, OnCancel how) const;
    Task<> Wait() const;
    auto operator co_await() const { return Wait().operator co_await(); }

    bool operator==(const Tween&) const = default;

protected:
    friend class Sequence;
    std::shared_ptr<Detail::Timeline> _timeline;
};

} // namespace Engine
