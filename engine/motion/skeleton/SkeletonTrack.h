#pragma once
#include "engine/core/Event.h"
#include "engine/motion/skeleton/Skeleton.h"
#include <deque>

namespace Engine {

// One playing of an animation.
struct TrackEntry {
    Held<const RigAnimation> animation;
    bool loop = false;
    // Seconds since it began, over all passes.
    double time = 0;
    double timeScale = 1;

    const std::string& Name() const { return animation->name; }
};

// Plays animations on a skeleton, one after the other.
class SkeletonTrack : public Shared {
public:
    explicit SkeletonTrack(Held<Skeleton> skeleton) : _skeleton(std::move(skeleton)) {}

    // A name that the rig lacks raises an Error. Play replaces the current entry and all that are queued.
    Held<TrackEntry> Play(const std::string& name, bool loop);
    // Begins when the entry before it has finished its present pass; at once when there is none, or it is over.
    Held<TrackEntry> Queue(const std::string& name, bool loop);
    // The pose stays.
    void Clear();
    // Empty when the track is clear. An entry that has ended stays until it is replaced.
    const Held<TrackEntry>& Current() const { return _current; }

    // Moves the time on, reports what that has passed, and poses the skeleton.
    void Advance(double seconds);

    // An entry runs at this speed times its own.
    double TimeScale = 1;

    // Handlers may change the track; the rest of the replaced entry's reports is dropped then.
    // At the end of every pass.
    Event<const TrackEntry&> Completed;
    Event<const TrackEntry&, const RigEvent&> Reached;

private:
    Held<TrackEntry> MakeEntry(const std::string& name, bool loop) const;
    void Begin(Held<TrackEntry> entry);
    bool Report(const Held<TrackEntry>& entry, double from, double to);
    bool ReportEvents(const Held<TrackEntry>& entry, double from, double to);
    void Pose();

    Held<Skeleton> _skeleton;
    Held<TrackEntry> _current;
    std::deque<Held<TrackEntry>> _queue;
    // The pose that the current entry glides out of; none when it began on a clear track.
    Skeleton::Pose _mixFrom;
    std::optional<double> _posedAt;
};

} // namespace Engine
