#pragma once
#include "engine/motion/Ease.h"
#include "engine/motion/MotionValue.h"

namespace Engine {

class Json;

// One value over time, as clips and rigs write it: [[0, 0, 0], [0.3, 0, 40, "OutQuad"], [0.6, 0, 0]].
// A key is its time, its numbers, and perhaps the ease on the way to it. Two keys at one time make a jump.
class Keyframes {
public:
    Keyframes() = default;
    // Each key has `parts` numbers, or one for all; a colour may be "#RRGGBBAA". Raises an Error for a malformed key.
    Keyframes(const Json& keys, int parts, Ease usualEase);

    bool Empty() const { return _keys.empty(); }
    double LastTime() const { return Empty() ? 0 : _keys.back().time; }
    // Holds the end values beyond the keys.
    MotionValue At(double time, const MotionValue& withoutKeys = {}) const;

private:
    struct Key {
        double time;
        MotionValue value;
        Ease ease;
    };

    static Key ReadKey(const Json& key, int parts, Ease usualEase);

    std::vector<Key> _keys;
};

} // namespace Engine
