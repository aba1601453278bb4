/*
 * Reads a track of keys from JSON and evaluates it at a time. The constructor keeps the keys in
 * the order of time, which the binary search in At relies on.
 */
#include "engine/motion/Keyframes.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include <algorithm>

namespace Engine {

Keyframes::Keyframes(const Json& keys, int parts, Ease usualEase) {
    for (auto& key : keys.Items()) {
        Key read = ReadKey(key, parts, usualEase);
        // Equal times pass, as a jump needs them. Before the first key LastTime is 0, so a
        // negative first time is refused too.
        if (read.time < LastTime()) throw Error(Format("the key {} is out of order", key.Write()));
        _keys.push_back(read);
    }
}

Keyframes::Key Keyframes::ReadKey(const Json& key, int parts, Ease usualEase) {
    std::vector<float> numbers;
    Ease ease = usualEase;
    for (auto& item : key.Items()) {
        // Ease names are tried before colours. A colour adds four numbers, so beside the time it
        // fits only where four parts are asked for.
        if (item.IsNumber())
            numbers.push_back(item.As<float>());
        else if (auto named = ParseEnum<Ease>(item.AsText()))
            ease = *named;
        else if (auto color = Color::Parse(item.AsText()))
            numbers.insert(numbers.end(), {color->r, color->g, color->b, color->a});
        else
            throw Error(Format("there is no ease {}", item.Write()));
    }
    if (numbers.size() != 2 && numbers.size() != size_t(parts) + 1)
        throw Error(Format("the key {} should have a time and {} number(s)", key.Write(), parts));
    // A single number after the time is spread over all parts by Of.
    return {numbers[0], MotionValue::Of(std::span(numbers).subspan(1)), ease};
}

MotionValue Keyframes::At(double time, const MotionValue& withoutKeys) const {
    if (Empty()) return withoutKeys;
    // Finds the first key after the time, so at a jump the later key already holds.
    auto next = std::ranges::upper_bound(_keys, time, {}, &Key::time);
    if (next == _keys.begin()) return next->value;
    const Key& last = next[-1];
    if (next == _keys.end()) return last.value;
    // The ease is that of the key ahead. From 0 to 40 with OutQuad, half the time gives 0.75 of
    // the way, which is 30.
    double share = (time - last.time) / (next->time - last.time);
    return MotionValue::Between(last.value, next->value, Eased(next->ease, share));
}

} // namespace Engine
