/*
 * Holds a colour as four float channels and does its arithmetic channel by channel, alpha
 * included.
 */
#pragma once
#include "engine/core/Fields.h"
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// sRGB in 0..1, not multiplied by its alpha. White unless said otherwise.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    FIELDS(r, g, b, a)

    static constexpr Color Rgb(uint32_t rgb, float alpha = 1) {
        // Shifts bind tighter than the mask, so each channel is moved down first and then cut to 8
        // bits: 0xFF8000 gives 1, 0.502 and 0.
        return {(rgb >> 16 & 255) / 255.f, (rgb >> 8 & 255) / 255.f, (rgb & 255) / 255.f, alpha};
    }
    // "#RGB", "#RGBA", "#RRGGBB" or "#RRGGBBAA".
    static std::optional<Color> Parse(std::string_view text);
    // "RRGGBB".
    std::string Hex() const;

    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr bool operator==(const Color&) const = default;
    // Results are not clamped, here or in the operators below: sums may exceed 1 and differences
    // may be negative.
    constexpr Color operator+(Color c) const { return {r + c.r, g + c.g, b + c.b, a + c.a}; }
    constexpr Color operator-(Color c) const { return {r - c.r, g - c.g, b - c.b, a - c.a}; }
    constexpr Color operator*(Color c) const { return {r * c.r, g * c.g, b * c.b, a * c.a}; }
    constexpr Color operator*(float k) const { return {r * k, g * k, b * k, a * k}; }
};

} // namespace Engine
