/*
 * Makes value tweens and delayed calls, and applies calls by key to the running timelines. Find
 * gathers handles on the matching root timelines before anything is done to them, so tweens that
 * callbacks start meanwhile are not reached, and nested ones are left out.
 */
#include "engine/motion/Tweens.h"
#include "engine/motion/Timeline.h"
#include <algorithm>

namespace Engine {

Tween Detail::MakeTween(TweenKey moved, std::function<MotionValue()> get, std::function<void(const MotionValue&)> set,
                        MotionValue end, double seconds) {
    return Tween(LaunchValue(std::move(moved), std::move(get), std::move(set), end, seconds));
}

namespace {

std::vector<Tween> Find(const TweenKey& key) {
    std::vector<Tween> found;
    for (auto& timeline : Detail::Timeline::Running())
        if (timeline->IsRoot() && timeline->HasKey(key)) found.emplace_back(timeline);
    return found;
}

} // namespace

Tween Tweens::After(TweenKey owner, double seconds, Tween::Callback callback) {
    // The interval gives the sequence its length, and the owner's end silences the callback.
    return Sequence::Create(std::move(owner)).AppendInterval(seconds).OnComplete(std::move(callback));
}

void Tweens::Kill(const TweenKey& key) {
    for (auto& tween : Find(key)) tween.Kill();
}

void Tweens::Complete(const TweenKey& key, TimedCallbacks timed) {
    for (auto& tween : Find(key)) {
        tween.Complete(timed);
        // Ends a tween that SetAutoKill(false) would keep after completing.
        tween.Kill();
    }
}

bool Tweens::IsPlaying(const TweenKey& key) { return std::ranges::any_of(Find(key), &Tween::IsPlaying); }

void Tweens::KillAll() {
    for (auto& timeline : Detail::Timeline::Running()) Tween(timeline).Kill();
}

size_t Tweens::Count() { return std::ranges::count_if(Detail::Timeline::Running(), &Detail::Timeline::IsRoot); }

} // namespace Engine
