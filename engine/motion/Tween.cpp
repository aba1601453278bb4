/*
 * Passes the calls on a tween handle to the timeline behind it. The Set and On methods and From go
 * through IfActive, which also reaches tweens nested in a sequence and returns a handle on the
 * same timeline for chaining. Play, Pause, Kill and the other controls go through IfRoot and so
 * leave nested tweens alone. Settings live in the timeline, so copies of a handle share them.
 * WaitFor ties a token to a tween: cancelling completes or kills the tween, which in turn ends the
 * wait.
 */
#include "engine/motion/Timeline.h"

namespace Engine {

using Detail::Timeline;
using Detail::ValueTimeline;

namespace {

// Callbacks may drop or replace the handle that a call came through, so each call holds the timeline itself.
template <class Change> Tween IfActive(std::shared_ptr<Timeline> timeline, Change change) {
    // On an empty or killed handle the change is dropped, yet a handle still comes back, so a
    // chain of calls can go on.
    if (timeline && !timeline->IsKilled()) change(*timeline);
    return Tween(std::move(timeline));
}

template <class Command> void IfRoot(std::shared_ptr<Timeline> timeline, Command command) {
    if (timeline && timeline->IsRoot()) command(*timeline);
}

// Tween and token are taken by value because the coroutine outlives the call: references could
// dangle once it is suspended.
Task<> WaitFor(Tween tween, CancellationToken token, OnCancel how) {
    bool finishes = how == OnCancel::Finish || how == OnCancel::FinishAndCancel;
    Subscription reaction = token.Register([=] {
        // Completing comes first so that the values reach their end. The kill after it ends a
        // tween that SetAutoKill(false) would otherwise keep.
        if (finishes) tween.Complete();
        tween.Kill();
    });
    co_await Quiet(Attach(tween.Wait(), token));
    // With Finish and Stop the cancelled token is not reported here, so the wait ends normally.
    if (how == OnCancel::FinishAndCancel || how == OnCancel::StopAndCancel) token.ThrowIfCancelled();
}

} // namespace

Tween Tween::SetEase(Ease ease) const { return SetEase(ease, Swing().overshoot); }

Tween Tween::SetEase(Ease ease, double overshoot, double period) const {
    return IfActive(_timeline, [&](Timeline& timeline) {
        timeline.ease = ease;
        timeline.swing = {overshoot, period};
        // Drops a curve set earlier, which would otherwise stay beside the new ease. The curve
        // overload leaves ease and swing as they are.
        timeline.curve = {};
    });
}

Tween Tween::SetEase(Curve curve) const {
    return IfActive(_timeline, [&](Timeline& timeline) { timeline.curve = std::move(curve); });
}

Tween Tween::SetDelay(double seconds) const {
    // The comparison is false for NaN too, so that becomes 0 just as a negative delay does.
    return IfActive(_timeline, [&](Timeline& timeline) { timeline.delay = seconds > 0 ? seconds : 0; });
}

Tween Tween::SetLoops(int count, LoopType type) const {
    return IfActive(_timeline, [&](Timeline& timeline) {
        // A count of 0 becomes one pass. Negative counts go through unchanged, which is how
        // Forever (-1) arrives.
        timeline.loops = count == 0 ? 1 : count;
        timeline.loopType = type;
    });
}

Tween Tween::SetClock(Clock clock) const {
    return IfActive(_timeline, [&](Timeline& timeline) { timeline.clock = clock; });
}

Tween Tween::SetRelative() const {
    return IfActive(_timeline, [](Timeline& timeline) {
        // For a timeline of another kind the cast gives null, and the call changes nothing.
        if (auto* value = dynamic_cast<ValueTimeline*>(&timeline)) value->relative = true;
    });
}

Tween Tween::From(MotionValue start) const {
    return IfActive(_timeline, [&](Timeline& timeline) {
        if (auto* value = dynamic_cast<ValueTimeline*>(&timeline)) value->StartFrom(start);
    });
}

Tween Tween::SetTarget(TweenKey target) const {
    return IfActive(_timeline, [&](Timeline& timeline) { timeline.target = std::move(target); });
}

Tween Tween::SetId(TweenKey id) const {
    return IfActive(_timeline, [&](Timeline& timeline) { timeline.id = std::move(id); });
}

Tween Tween::SetAutoKill(bool autoKill) const {
    return IfActive(_timeline, [&](Timeline& timeline) { timeline.autoKill = autoKill; });
}

Tween Tween::OnStart(Callback callback) const {
    return IfActive(_timeline, [&](Timeline& timeline) { timeline.onStart = std::move(callback); });
}

Tween Tween::OnUpdate(Callback callback) const {
    return IfActive(_timeline, [&](Timeline& timeline) { timeline.onUpdate = std::move(callback); });
}

Tween Tween::OnComplete(Callback callback) const {
    return IfActive(_timeline, [&](Timeline& timeline) { timeline.onComplete = std::move(callback); });
}

Tween Tween::OnKill(Callback callback) const {
    return IfActive(_timeline, [&](Timeline& timeline) { timeline.onKill = std::move(callback); });
}

Tween Tween::OnRewind(Callback callback) const {
    return IfActive(_timeline, [&](Timeline& timeline) { timeline.onRewind = std::move(callback); });
}

void Tween::Play() const {
    IfRoot(_timeline, [](Timeline& timeline) { timeline.paused = timeline.backwards = false; });
}

void Tween::Pause() const {
    IfRoot(_timeline, [](Timeline& timeline) { timeline.paused = true; });
}

void Tween::PlayBackwards() const {
    IfRoot(_timeline, [](Timeline& timeline) {
        timeline.paused = false;
        timeline.backwards = true;
    });
}

void Tween::Restart() const {
    IfRoot(_timeline, [](Timeline& timeline) {
        // Both flags are cleared so that it runs forwards from the start, even if it was paused or
        // playing backwards.
        timeline.paused = timeline.backwards = false;
        timeline.Seek(-1, TimedCallbacks::Skip);
    });
}

void Tween::Kill() const {
    IfRoot(_timeline, [](Timeline& timeline) { timeline.Kill(); });
}

void Tween::Complete(TimedCallbacks timed) const {
    IfRoot(_timeline, [&](Timeline& timeline) { timeline.Complete(timed); });
}

bool Tween::IsActive() const { return _timeline && !_timeline->IsKilled() && !_timeline->IsOrphaned(); }

bool Tween::IsPlaying() const {
    // A kept tween that rests at its end is not playing, but one that plays backwards from there
    // is, so completion counts only on the way forwards.
    return IsActive() && !_timeline->paused && (_timeline->backwards || !_timeline->IsComplete());
}

double Tween::Duration() const { return _timeline ? _timeline->Duration() : 0; }

Task<> Tween::Wait() const { return _timeline ? _timeline->Ended() : CompletedTask(); }

Task<> Tween::Wait(CancellationToken token, OnCancel how) const { return WaitFor(*this, std::move(token), how); }

} // namespace Engine
