#pragma once
#include "engine/core/Fields.h"
#include <vector>

namespace Engine {

struct CurveKey {
    float time = 0, value = 0;
    // The slopes with which the curve reaches and leaves the key.
    float inTangent = 0, outTangent = 0;
    FIELDS(time, value, inTangent, outTangent)
};

// A smooth function through keys, which are in the order of their times. Beyond them it holds its end values.
struct Curve {
    std::vector<CurveKey> keys;
    FIELDS(keys)

    // 0 without keys.
    float Evaluate(float time) const;
};

} // namespace Engine
