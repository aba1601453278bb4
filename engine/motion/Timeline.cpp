/*
 * Runs tweens: a frame stage steps the list of root timelines, and each turns the time passed into
 * a Seek. Seek works out where the delay, the passes and the end lie, begins the timeline at most
 * once, and lets PlayPasses show an eased share through the subclass. A ValueTimeline hands a
 * blended value to its setter, while a SequenceTimeline seeks the nested timelines that are due.
 * Callbacks may seek or kill a timeline in the midst of this; the `_moves` counter tells the
 * callers to stop.
 */
#include "engine/motion/Timeline.h"
#include "engine/tasks/Frame.h"
#include <algorithm>

namespace Engine::Detail {

namespace {

// In the order of their making.
auto& running = *new std::vector<std::shared_ptr<Timeline>>;

// Repeats because letting go of captured objects can launch new timelines, which land in the
// emptied list.
void AbandonAll() {
    while (!running.empty())
        for (auto& timeline : std::exchange(running, {})) timeline->Abandon();
}

} // namespace

void Timeline::Launch(std::shared_ptr<Timeline> timeline) {
    // The initialiser runs once, at the first launch, so the stages are subscribed to a single
    // time.
    [[maybe_unused]] static bool hooked = [] {
        frame.At(Stage::Animation).Subscribe(StepAll).Detach();
        frame.At(Stage::Reset).Subscribe(AbandonAll).Detach();
        return true;
    }();
    running.push_back(std::move(timeline));
}

std::vector<std::shared_ptr<Timeline>> Timeline::Running() { return running; }

void Timeline::StepAll() {
    // The count is fixed first, so what is launched during the loop waits for the next frame. The
    // second bound covers a list that was emptied meanwhile.
    for (size_t i = 0, count = running.size(); i < count && i < running.size(); ++i) running[i]->Step();
    // Removed only after the loop, so that indices hold during it. Timelines that a sequence has
    // taken over leave here too.
    std::erase_if(running, [](auto& timeline) { return !timeline->IsRoot(); });
}

void Timeline::Step() {
    // An earlier timeline in the same frame may have killed this one or put it in a sequence.
    if (!IsRoot()) return;
    if (IsOrphaned()) return Abandon();
    if (paused) return;
    double passed = clock == Clock::Real ? frame.RealDeltaTime() : frame.DeltaTime();
    if (!backwards) {
        // The time starts at -1, which stands for not begun, and is lifted to 0 before the first
        // frame is added.
        if (!_complete) Seek(std::max(_time, 0.0) + passed, TimedCallbacks::Run);
    } else if (_time - passed > delay + TimeTolerance) {
        Seek(_time - passed, TimedCallbacks::Skip);
    } else {
        // Pausing comes before the callback, so that onRewind can set it going again.
        paused = true;
        Seek(-1, TimedCallbacks::Skip);
        Call(onRewind);
    }
}

double Timeline::Duration() const {
    double pass = PassLength();
    // A pass without length stays 0 even with endless loops; otherwise it would never end.
    return pass <= 0 ? 0 : loops < 0 ? INFINITY : pass * loops;
}

void Timeline::Seek(double time, TimedCallbacks timed) {
    if (_killed) return;
    if (IsOrphaned()) return Abandon();
    double duration = Duration(), elapsed = time - delay;
    // With a delay of 0.5 and two passes of 1 second, the end lies at 2.5. An endless duration is
    // never reached.
    bool atEnd = elapsed >= duration - TimeTolerance, early = elapsed < -TimeTolerance;
    if (atEnd && _complete) return;

    // One callback may let go of the owner that the next has captured.
    std::array owners{target.Hold(), id.Hold()};
    // Each seek counts as a move, which makes an outer call on this timeline give up at its next
    // check.
    ++_moves;
    bool wasEarly = _time < delay - TimeTolerance;
    // Stops exactly at the end, so that playing backwards later does not first use up what a long
    // frame overshot.
    _time = atEnd ? delay + duration : time;
    _complete = false;
    if (early) {
        _pass = 0;
        // Only on crossing back over the beginning; steps within the delay have nothing to undo.
        if (!wasEarly) Show(BeforeStart, TimedCallbacks::Skip);
        return;
    }
    if (!std::exchange(_started, true)) {
        // A completion from inside OnStart must find the start value read.
        Begin();
        if (!Call(onStart)) return;
    }
    if (PlayPasses(atEnd ? duration : std::max(elapsed, 0.0), timed) && Call(onUpdate) && atEnd) Finish();
}

// False when a callback has taken over.
bool Timeline::PlayPasses(double elapsed, TimedCallbacks timed) {
    unsigned moves = _moves;
    double length = PassLength();
    bool atEnd = elapsed >= Duration();
    // The end belongs to the last pass rather than to one after it. A length of 0 also counts as
    // the end, so it never divides.
    auto pass = atEnd ? std::max(loops, 1) - 1 : int64_t(elapsed / length);
    auto returns = [&](int64_t index) { return loopType == LoopType::Yoyo && index % 2; };

    // One that is left is played out; those that a long frame has jumped over whole are dropped.
    if (pass > _pass && length > 0) {
        // A returning pass finishes at share 0, any other at 1.
        bool fromStart = returns(std::exchange(_pass, pass));
        ShowEased(fromStart ? 0 : 1, timed);
        // A forward pass starts over, while a returning one carries on from where the last ended.
        if (moves == _moves && !returns(pass)) Reset();
        if (moves != _moves) return false;
    }
    _pass = pass;
    if (std::isinf(length)) {
        Show(elapsed, timed);
    } else {
        // With Yoyo and a length of 1, 1.25 seconds is pass 1 at share 0.25, shown as 0.75.
        double share = atEnd ? 1 : elapsed / length - pass;
        ShowEased(returns(pass) ? 1 - share : share, timed);
    }
    return moves == _moves;
}

void Timeline::ShowEased(double share, TimedCallbacks timed) {
    Show(curve.keys.empty() ? Eased(ease, share, swing) : curve.Evaluate(float(share)), timed);
}

void Timeline::Finish() {
    _complete = true;
    // The callback may have restarted or killed it, and then nothing here may end it.
    if (!Call(onComplete)) return;
    // A nested one is kept alive, since its sequence may go back or loop over it again.
    if (autoKill && !nested)
        End(true);
    else
        std::exchange(_ended, nullptr).Complete();
}

// False when the callback has moved or killed this timeline.
bool Timeline::Call(const Slot<>& callback) {
    unsigned moves = _moves;
    if (callback) Guard(callback);
    return moves == _moves;
}

void Timeline::Complete(TimedCallbacks timed) {
    // There is no end to jump to, so an endless timeline is killed where it stands.
    if (std::isinf(Duration())) return Kill();
    backwards = false;
    Seek(delay + Duration(), timed);
}

void Timeline::Kill() { End(true); }

void Timeline::End(bool notify) {
    if (_killed) return;
    // One that destroys its own object on completing has not been orphaned: it still gets OnKill.
    notify = notify && (_complete || !IsOrphaned());
    // Set before anything is called, so that a kill from inside Release or onKill returns at once.
    _killed = true;
    ++_moves;
    Release(notify);
    if (notify) Call(onKill);
    // A callback may have captured a handle to this very tween, a cycle that would keep both
    // alive.
    for (auto* callback : {&onStart, &onUpdate, &onComplete, &onKill, &onRewind}) callback->Clear();
    std::exchange(_ended, nullptr).Complete();
}

Task<> Timeline::Ended() {
    // With autoKill a complete timeline is not over until it is killed, so the wait goes on until
    // then.
    if (_killed || (_complete && !autoKill)) return CompletedTask();
    if (!_ended) _ended = TaskSource<>();
    return _ended.Task();
}

void ValueTimeline::StartFrom(const MotionValue& start) {
    // A start that is set here keeps Begin from reading one, and it shows at once, even during a
    // delay.
    _start = start;
    if (!IsOrphaned()) Set(start);
}

void ValueTimeline::Begin() {
    if (!_start && !Guard([&] { _start = get(); })) return Kill();
    if (relative) {
        // Begin runs once, so the start is added to the end a single time, however many passes
        // follow.
        end = *_start + end;
    } else if (angles) {
        // Takes the shorter way round: from 350 to 10 the remainder is 20, so the end becomes 370.
        for (int i = 0; i < 4; ++i)
            end.parts[i] = _start->parts[i] + std::remainder(end.parts[i] - _start->parts[i], 360);
    }
}

void ValueTimeline::Show(double share, TimedCallbacks) {
    if (IsKilled() || moved.IsGone()) return;
    if (share == BeforeStart) share = 0;
    Set(shape ? shape(*_start, share) : MotionValue::Between(*_start, end, share));
}

// A setter that fails would do so in every frame.
void ValueTimeline::Set(const MotionValue& value) {
    // While the setter runs, Release must not destroy it. A kill from inside is caught up with
    // below, once the outermost Set is done.
    bool outer = std::exchange(_setting, true);
    bool succeeded = Guard([&] { set(value); });
    _setting = outer;
    if (!succeeded) Kill();
    if (IsKilled()) Release(false);
}

void ValueTimeline::Release(bool) {
    if (_setting) return;
    get = nullptr;
    set = nullptr;
}

std::shared_ptr<ValueTimeline> LaunchValue(TweenKey moved, std::function<MotionValue()> get,
                                           std::function<void(const MotionValue&)> set, MotionValue end,
                                           double seconds) {
    auto timeline = std::make_shared<ValueTimeline>();
    // Kept twice: `target` may be changed later, while `moved` still tells whether the moved
    // object is gone.
    timeline->target = timeline->moved = std::move(moved);
    timeline->get = std::move(get);
    timeline->set = std::move(set);
    timeline->end = end;
    // Written so that a NaN becomes 0 as well as a negative length.
    timeline->seconds = seconds > 0 ? seconds : 0;
    Timeline::Launch(timeline);
    return timeline;
}

bool SequenceTimeline::IsBound() const {
    return Timeline::IsBound() ||
           std::ranges::any_of(_entries, [](auto& entry) { return entry.timeline && entry.timeline->IsBound(); });
}

bool SequenceTimeline::IsOrphaned() const {
    // Its own target or id decides alone. Otherwise one living step keeps the sequence going, and
    // steps bound to no object do not count.
    if (Timeline::IsBound()) return Timeline::IsOrphaned();
    bool anyGone = false;
    for (auto& entry : _entries) {
        if (!entry.timeline || !entry.timeline->IsBound()) continue;
        if (!entry.timeline->IsOrphaned()) return false;
        anyGone = true;
    }
    return anyGone;
}

void SequenceTimeline::Add(double time, std::shared_ptr<Timeline> timeline) {
    if (!timeline || !timeline->IsRoot() || timeline.get() == this) return;
    // Left alone, the tween would run by itself although it was meant for a sequence that has
    // ended.
    if (IsKilled()) return timeline->Kill();
    timeline->nested = true;
    // Added at 2 with a delay of 0.5 and a length of 1, it is due at 2.5 and ends at 3.5. Both are
    // fixed here; later changes to the delay or loops do not move them.
    double due = time + timeline->delay, end = due + timeline->Duration();
    Add(time, end, {.due = due, .timeline = std::move(timeline)});
}

void SequenceTimeline::Add(double time, Tween::Callback callback) {
    if (!IsKilled()) Add(time, time, {.due = time, .callback = std::move(callback)});
}

void SequenceTimeline::AddInterval(double seconds) {
    // The interval begins at the old end, which is where a Join after it goes.
    _lastAddedAt = _length;
    _length += seconds;
}

void SequenceTimeline::Add(double time, double end, Entry entry) {
    _lastAddedAt = time;
    _length = std::max(_length, end);
    // Keeps the entries sorted by due time, with a new one behind those due at the same time.
    auto place = std::ranges::upper_bound(_entries, entry.due + TimeTolerance, {}, &Entry::due);
    _entries.insert(place, std::move(entry));
}

void SequenceTimeline::Show(double share, TimedCallbacks timed) {
    if (share == BeforeStart) return Reset();
    // An endless sequence has no shares; it is given seconds.
    double time = std::isinf(_length) ? share : std::clamp(share, 0.0, 1.0) * _length;
    if (time < _shown)
        GoBack(time);
    else
        GoOn(time, timed);
}

// The latest first, so that the earliest of several on one value has the last word.
void SequenceTimeline::GoBack(double time) {
    _shown = time;
    unsigned moves = Moves();
    for (size_t i = _entries.size(); i-- > 0 && moves == Moves();) {
        Entry& entry = _entries[i];
        if (!entry.reached) continue;
        // A step that is no longer reached can fire again on the way forward.
        entry.reached = time >= entry.due - TimeTolerance;
        // The local shared pointer keeps the timeline alive through its callbacks. Adding the
        // delay turns sequence time into the step's own: at 3, a step due at 2.5 with a delay of
        // 0.5 is sought to 1.
        if (auto timeline = entry.timeline)
            timeline->Seek(entry.reached ? time - entry.due + timeline->delay : -1, TimedCallbacks::Skip);
    }
}

void SequenceTimeline::GoOn(double time, TimedCallbacks timed) {
    _shown = time;
    unsigned moves = Moves();
    // The entries are sorted, so the walk ends at the first that is not due. It also ends when a
    // callback has moved or killed this sequence.
    for (size_t i = 0; moves == Moves() && i < _entries.size() && _entries[i].due <= time + TimeTolerance; ++i) {
        Entry& entry = _entries[i];
        // Marked even when callbacks are skipped, so a skipped one does not run late. The callback
        // is run from a copy, because it may clear its own entry.
        bool first = !std::exchange(entry.reached, true);
        if (auto timeline = entry.timeline)
            timeline->Seek(std::max(time - entry.due, 0.0) + timeline->delay, timed);
        else if (first && entry.callback && timed == TimedCallbacks::Run)
            Guard(Tween::Callback(entry.callback));
    }
}

void SequenceTimeline::Release(bool notify) {
    // Goes by index and a local pointer, as ending a step can run callbacks that reach this
    // sequence again.
    for (size_t i = 0; i < _entries.size(); ++i) {
        _entries[i].callback = nullptr;
        if (auto timeline = _entries[i].timeline) timeline->End(notify);
    }
}

} // namespace Engine::Detail
