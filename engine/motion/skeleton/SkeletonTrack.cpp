#include "engine/motion/skeleton/SkeletonTrack.h"

namespace Engine {

namespace {

// Key times are floats, and frames add up inexactly.
constexpr double Tolerance = 1e-6;

bool IsOver(const TrackEntry& entry) {
    return !entry.loop && entry.time > 0 && entry.time + Tolerance >= entry.animation->duration;
}

} // namespace

Held<TrackEntry> SkeletonTrack::MakeEntry(const std::string& name, bool loop) const {
    const Held<Rig>& rig = _skeleton->Data();
    auto* animation = rig->FindAnimation(name);
    if (!animation) throw Error("The rig " + rig->Name() + " has no animation '" + name + "'");
    return std::make_shared<TrackEntry>(Held<const RigAnimation>(rig, animation), loop);
}

Held<TrackEntry> SkeletonTrack::Play(const std::string& name, bool loop) {
    auto entry = MakeEntry(name, loop);
    _queue.clear();
    Begin(entry);
    return entry;
}

Held<TrackEntry> SkeletonTrack::Queue(const std::string& name, bool loop) {
    if (!_current || (IsOver(*_current) && _queue.empty())) return Play(name, loop);
    return _queue.emplace_back(MakeEntry(name, loop));
}

void SkeletonTrack::Clear() {
    _queue.clear();
    _current = nullptr;
    _posedAt.reset();
    _mixFrom = {};
}

void SkeletonTrack::Begin(Held<TrackEntry> entry) {
    // An entry that was never shown hands on the pose that it was to glide out of.
    if (_posedAt) _mixFrom = _skeleton->CurrentPose();
    _current = std::move(entry);
    _posedAt.reset();
}

void SkeletonTrack::Advance(double seconds) {
    if (Held<TrackEntry> entry = _current) {
        double from = entry->time;
        entry->time += std::max(0.0, seconds * TimeScale * entry->timeScale);
        Pose();
        bool passEnded = entry->time > from && Report(entry, from, entry->time);
        if (passEnded && _current == entry && !_queue.empty()) {
            Begin(_queue.front());
            _queue.pop_front();
        }
    }
    Pose();
}

// Answers whether a pass has ended. Passes that one long frame jumps over whole are not reported.
bool SkeletonTrack::Report(const Held<TrackEntry>& entry, double from, double to) {
    double length = entry->animation->duration;
    // What lies at the very beginning has not been passed yet.
    from = from > 0 ? from + Tolerance : -1;
    to += Tolerance;
    double passBegan = entry->loop && length > 0 && from > 0 ? std::floor(from / length) * length : 0;
    if (!entry->loop && from >= length) return false;

    if (!ReportEvents(entry, from - passBegan, std::min(to - passBegan, length + Tolerance))) return false;
    if (to - passBegan < length) return false;
    Completed(*entry);
    if (entry->loop && length > 0 && _queue.empty()) ReportEvents(entry, -1, std::fmod(to, length));
    return true;
}

// False once a handler has replaced the entry.
bool SkeletonTrack::ReportEvents(const Held<TrackEntry>& entry, double from, double to) {
    for (auto& event : entry->animation->events)
        if (_current == entry && event.time > from && event.time <= to) Reached(*entry, event);
    return _current == entry;
}

void SkeletonTrack::Pose() {
    if (!_current) return;
    const TrackEntry& entry = *_current;
    const RigAnimation& animation = *entry.animation;
    // A frozen entry would never get out of the mix.
    bool mixing = !_mixFrom.bones.empty() && entry.time < animation.mix && entry.timeScale > 0;
    double time = !entry.loop              ? std::min(entry.time, animation.duration)
                  : animation.duration > 0 ? std::fmod(entry.time, animation.duration)
                                           : 0;
    bool stillMixed = !mixing && !_mixFrom.bones.empty();
    if (_posedAt == time && !mixing && !stillMixed) return;

    _posedAt = time;
    _skeleton->Show(animation, time);
    if (mixing)
        _skeleton->Blend(_mixFrom, float(1 - Eased(Ease::InOutSine, entry.time / animation.mix)));
    else
        _mixFrom = {};
}

} // namespace Engine
