/*
 * Builds a tween from the component's fields when it wakes or is told to play. While that tween is
 * active, Play and Restart steer it; after its end, Play builds a new one from the fields as they
 * then are.
 */
#include "engine/motion/TweenAnimation.h"
#include "engine/motion/Tweens.h"

namespace Engine {

void TweenAnimation::Awake() {
    if (AutoPlay) Play();
}

void TweenAnimation::Play() {
    if (_tween.IsActive()) return _tween.Play();
    // Property is looked up at each read and write, while duration, delay and loops are handed
    // over once, when the tween is made.
    auto get = [this] { return ReadProperty(*Owner(), Property); };
    auto set = [this](const MotionValue& value) { WriteProperty(*Owner(), Property, value); };
    _tween = Detail::MakeTween(this, get, set, MotionValue::Of(To.empty() ? By : To), Duration)
                 .SetDelay(Delay)
                 .SetEase(Ease)
                 .SetLoops(Loops, LoopType)
                 .SetClock(RealTime ? Clock::Real : Clock::Scaled);
    if (To.empty()) _tween.SetRelative();
    if (!From.empty()) _tween.From(MotionValue::Of(From));
}

void TweenAnimation::Restart() { _tween.IsActive() ? _tween.Restart() : Play(); }

} // namespace Engine
