/*
 * Evaluates a curve by finding the keys around a time and joining them with a cubic Hermite piece,
 * which meets the values and slopes of both.
 */
#include "engine/motion/Curve.h"
#include <algorithm>

namespace Engine {

float Curve::Evaluate(float time) const {
    if (keys.empty()) return 0;
    // Passes over keys at this very time, so the later of two at one time wins and the span below
    // is above zero.
    auto next = std::ranges::upper_bound(keys, time, {}, &CurveKey::time);
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;

    const CurveKey &a = next[-1], &b = *next;
    float span = b.time - a.time, t = (time - a.time) / span, rest = 1 - t;
    return a.value + (b.value - a.value) * t * t * (3 - 2 * t) +
           span * t * rest * (a.outTangent * rest - b.inTangent * t);
}

} // namespace Engine
