#pragma once
#include "engine/motion/Tween.h"

namespace Engine {

// Tweens, sequences and callbacks on one line of time. What is due at the same time runs in the order of adding.
// A tween that is added no longer runs by itself; set its delay and loops, or fill a nested sequence, before adding it.
//
// Steps whose objects are destroyed are left out. The sequence ends silently when its target or id is destroyed or,
// if neither is an object, when all that its steps move is.
class Sequence : public Tween {
public:
    // An empty handle, for a field; adding to it raises an Error.
    Sequence() = default;
    static Sequence Create(TweenKey target = {});

    // What is set before the sequence is filled, as on a Tween.
    Sequence SetId(TweenKey id) const;
    Sequence SetClock(Clock clock) const;
    Sequence SetAutoKill(bool autoKill) const;

    // After all that it holds so far.
    Sequence Append(const Tween& tween) const;
    Sequence AppendCallback(Callback callback) const;
    Sequence AppendInterval(double seconds) const;
    // At the time at which the step added last begins, be that a tween, an interval or a callback.
    Sequence Join(const Tween& tween) const;
    Sequence Insert(double time, const Tween& tween) const;
    Sequence InsertCallback(double time, Callback callback) const;
};

} // namespace Engine
