/*
 * The handle side of sequences: each method turns its request into a time on the line and passes
 * it to the SequenceTimeline behind the handle. Setters are repeated from Tween so that a chain
 * keeps the type Sequence.
 */
#include "engine/motion/Sequence.h"
#include "engine/motion/Timeline.h"

namespace Engine {

using Detail::SequenceTimeline;

namespace {

SequenceTimeline& StepsOf(const std::shared_ptr<Detail::Timeline>& timeline) {
    if (!timeline) throw Error("The sequence is an empty handle: make it with Sequence::Create");
    // The cast holds because Create puts a SequenceTimeline behind the handle.
    return static_cast<SequenceTimeline&>(*timeline);
}

} // namespace

Sequence Sequence::Create(TweenKey target) {
    Sequence sequence;
    sequence._timeline = std::make_shared<SequenceTimeline>();
    sequence._timeline->target = std::move(target);
    // It is on the running list from here on. Without a delay, one that is still empty at the next
    // animation step completes there, so fill it before.
    Detail::Timeline::Launch(sequence._timeline);
    return sequence;
}

Sequence Sequence::SetId(TweenKey id) const {
    Tween::SetId(std::move(id));
    return *this;
}

Sequence Sequence::SetClock(Clock clock) const {
    Tween::SetClock(clock);
    return *this;
}

Sequence Sequence::SetAutoKill(bool autoKill) const {
    Tween::SetAutoKill(autoKill);
    return *this;
}

// After a step of 1 second the next begins at 1, and a Join after that begins at 1 as well.
Sequence Sequence::Append(const Tween& tween) const { return Insert(StepsOf(_timeline).PassLength(), tween); }

Sequence Sequence::AppendCallback(Callback callback) const {
    return InsertCallback(StepsOf(_timeline).PassLength(), std::move(callback));
}

Sequence Sequence::AppendInterval(double seconds) const {
    StepsOf(_timeline).AddInterval(std::max(0.0, seconds));
    return *this;
}

Sequence Sequence::Join(const Tween& tween) const { return Insert(StepsOf(_timeline).LastAddedAt(), tween); }

Sequence Sequence::Insert(double time, const Tween& tween) const {
    // A negative time counts as 0. The tween's own delay comes on top of it.
    StepsOf(_timeline).Add(std::max(0.0, time), tween._timeline);
    return *this;
}

Sequence Sequence::InsertCallback(double time, Callback callback) const {
    StepsOf(_timeline).Add(std::max(0.0, time), std::move(callback));
    return *this;
}

} // namespace Engine
