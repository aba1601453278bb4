/*
 * Converts colours from and to hexadecimal text.
 */
#include "engine/core/Color.h"
#include "engine/core/Format.h"
#include "engine/core/Geometry.h"
#include <charconv>
#include <cmath>

namespace Engine {

std::optional<Color> Color::Parse(std::string_view text) {
    if (!text.starts_with('#')) return std::nullopt;
    std::string digits;
    // The short forms double each digit: "#F80" becomes "FF8800", then "FF8800FF" with the opaque
    // alpha added below.
    for (char digit : text.substr(1)) digits.append(text.size() <= 5 ? 2 : 1, digit);
    if (digits.size() == 6) digits += "FF";
    uint32_t rgba = 0;
    auto* end = digits.data() + digits.size();
    // Parsing must stop exactly at the end, which rejects text with a character that is no
    // hexadecimal digit.
    if (digits.size() != 8 || std::from_chars(digits.data(), end, rgba, 16).ptr != end) return std::nullopt;
    return Rgb(rgba >> 8, (rgba & 255) / 255.f);
}

std::string Color::Hex() const {
    auto byte = [](float channel) { return std::lround(Clamp01(channel) * 255); };
    return Format("{:02X}{:02X}{:02X}", byte(r), byte(g), byte(b));
}

} // namespace Engine
