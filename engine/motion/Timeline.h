#pragma once
#include "engine/core/Slot.h"
#include "engine/motion/Tween.h"
#include "engine/tasks/TaskSource.h"

// What stands behind the handles Tween and Sequence. Only this module includes it.
namespace Engine::Detail {

// Times closer than this are the same time: lengths arrive as floats, and frames add up inexactly.
inline constexpr double TimeTolerance = 1e-6;

// The delay, passes, callbacks and life of a tween. What happens within one pass is the subclass's.
class Timeline : public std::enable_shared_from_this<Timeline> {
public:
    virtual ~Timeline() = default;

    // Puts it on the list that the frame steps.
    static void Launch(std::shared_ptr<Timeline> timeline);
    // A snapshot of that list.
    static std::vector<std::shared_ptr<Timeline>> Running();

    double Duration() const;
    bool IsKilled() const { return _killed; }
    // It runs by itself, and still can.
    bool IsRoot() const { return !_killed && !nested; }
    bool IsComplete() const { return _complete; }
    bool HasKey(const TweenKey& key) const { return target.Matches(key) || id.Matches(key); }
    // Whether its life hangs on any object, and whether that has gone.
    virtual bool IsBound() const { return target.IsObject() || id.IsObject(); }
    virtual bool IsOrphaned() const { return target.IsGone() || id.IsGone(); }

    // Goes forwards or backwards to a time that counts from the beginning of the delay; a negative one lies before all.
    void Seek(double time, TimedCallbacks timed);
    void Complete(TimedCallbacks timed);
    void Kill();
    // Kills it without callbacks.
    void Abandon() { End(false); }
    Task<> Ended();

    Ease ease = Ease::OutQuad;
    Swing swing;
    Curve curve;
    double delay = 0;
    int loops = 1;
    LoopType loopType = LoopType::Restart;
    Clock clock = Clock::Scaled;
    TweenKey target, id;
    bool autoKill = true, paused = false, backwards = false, nested = false;
    Slot<> onStart, onUpdate, onComplete, onKill, onRewind;

protected:
    // A share of a pass that lies before its beginning, where not even what is due at 0 has happened.
    static constexpr double BeforeStart = -1e9;

    virtual double PassLength() const = 0;
    virtual void Begin() {}
    // Shows the state at a share of one pass, which the ease may have carried beyond 0..1.
    virtual void Show(double share, TimedCallbacks timed) = 0;
    // Goes back for another pass.
    virtual void Reset() {}
    // It has ended: lets go of what its callbacks have captured.
    virtual void Release(bool notify) = 0;

    // Taken before a call-out; differs afterwards if that has moved or killed this timeline.
    unsigned Moves() const { return _moves; }
    void End(bool notify);
    friend class SequenceTimeline;

private:
    static void StepAll();
    void Step();
    bool PlayPasses(double elapsed, TimedCallbacks timed);
    void ShowEased(double share, TimedCallbacks timed);
    void Finish();
    bool Call(const Slot<>& callback);

    double _time = -1;
    int64_t _pass = 0;
    unsigned _moves = 0;
    bool _started = false, _complete = false, _killed = false;
    TaskSource<> _ended = nullptr;
};

// Moves one value.
class ValueTimeline final : public Timeline {
public:
    // The value at a share of the way, for movements that are no straight line.
    using Shape = std::function<MotionValue(const MotionValue& start, double share)>;

    bool IsBound() const override { return moved.IsObject() || Timeline::IsBound(); }
    bool IsOrphaned() const override { return moved.IsGone() || Timeline::IsOrphaned(); }
    void StartFrom(const MotionValue& start);

    TweenKey moved;
    std::function<MotionValue()> get;
    std::function<void(const MotionValue&)> set;
    Shape shape;
    MotionValue end;
    double seconds = 0;
    bool relative = false, angles = false;

private:
    double PassLength() const override { return seconds; }
    void Begin() override;
    void Show(double share, TimedCallbacks) override;
    void Release(bool) override;
    void Set(const MotionValue& value);

    std::optional<MotionValue> _start;
    bool _setting = false;
};

// Runs other timelines and callbacks at their times.
class SequenceTimeline final : public Timeline {
public:
    SequenceTimeline() { ease = Ease::Linear; }

    bool IsBound() const override;
    bool IsOrphaned() const override;
    double PassLength() const override { return _length; }
    double LastAddedAt() const { return _lastAddedAt; }

    void Add(double time, std::shared_ptr<Timeline> timeline);
    void Add(double time, Tween::Callback callback);
    void AddInterval(double seconds);

private:
    struct Entry {
        // When it first does something: a timeline's delay is over by then.
        double due;
        std::shared_ptr<Timeline> timeline;
        Tween::Callback callback;
        bool reached = false;
    };

    void Add(double time, double end, Entry entry);
    void Show(double share, TimedCallbacks timed) override;
    void Reset() override { GoBack(BeforeStart); }
    void Release(bool notify) override;
    void GoBack(double time);
    void GoOn(double time, TimedCallbacks timed);

    std::vector<Entry> _entries;
    double _length = 0, _lastAddedAt = 0, _shown = BeforeStart;
};

std::shared_ptr<ValueTimeline> LaunchValue(TweenKey moved, std::function<MotionValue()> get,
                                           std::function<void(const MotionValue&)> set, MotionValue end,
                                           double seconds);

} // namespace Engine::Detail
