#pragma once
#include "engine/core/Color.h"
#include "engine/core/Geometry.h"
#include <array>
#include <cmath>
#include <span>

namespace Engine {

// Whatever can be moved gradually, as up to four numbers: a number, a vector or a colour.
struct MotionValue {
    std::array<double, 4> parts{};

    MotionValue() = default;
    // A single number stands for all parts, so that 1.2 is a uniform scale too.
    template <class T>
        requires std::is_arithmetic_v<T>
    MotionValue(T number) {
        parts.fill(double(number));
    }
    MotionValue(Vec2 v) : parts{v.x, v.y} {}
    MotionValue(Vec3 v) : parts{v.x, v.y, v.z} {}
    MotionValue(Vec4 v) : parts{v.x, v.y, v.z, v.w} {}
    MotionValue(Color c) : parts{c.r, c.g, c.b, c.a} {}

    // A single number again stands for all parts.
    static MotionValue Of(std::span<const float> numbers) {
        if (numbers.size() == 1) return numbers[0];
        MotionValue value;
        for (size_t i = 0; i < numbers.size() && i < 4; ++i) value.parts[i] = numbers[i];
        return value;
    }

    // Integers are rounded.
    template <class T> T As() const {
        auto part = [this](int index) { return float(parts[index]); };
        if constexpr (std::is_integral_v<T>)
            return T(std::llround(parts[0]));
        else if constexpr (std::is_floating_point_v<T>)
            return T(parts[0]);
        else if constexpr (std::is_same_v<T, Vec2>)
            return {part(0), part(1)};
        else if constexpr (std::is_same_v<T, Vec3>)
            return {part(0), part(1), part(2)};
        else
            return {part(0), part(1), part(2), part(3)};
    }

    MotionValue operator+(MotionValue other) const {
        for (int i = 0; i < 4; ++i) other.parts[i] += parts[i];
        return other;
    }
    // Not clamped, and exact at 0 and 1.
    static MotionValue Between(MotionValue from, const MotionValue& to, double share) {
        if (share == 1) return to;
        for (int i = 0; i < 4; ++i) from.parts[i] += (to.parts[i] - from.parts[i]) * share;
        return from;
    }
};

} // namespace Engine
