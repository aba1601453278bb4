/*
 * Parses numbers from text through one template over std::from_chars, and rounds and compares
 * floating-point values.
 */
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include <charconv>
#include <cmath>

namespace Engine {

namespace {

template <class N> std::optional<N> Parse(std::string_view text) {
    text = Trim(text);
    // from_chars takes no leading plus. "+-5" keeps its plus and so fails, instead of passing as
    // -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    N number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // Leftover text fails too: "12x" stops at the x.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}

} // namespace

std::optional<int> ParseInt(std::string_view text) { return Parse<int>(text); }
std::optional<int64_t> ParseInt64(std::string_view text) { return Parse<int64_t>(text); }

std::optional<uint64_t> ParseUint64(std::string_view text) { return Parse<uint64_t>(text); }

std::optional<double> ParseDouble(std::string_view text) {
    auto number = Parse<double>(text);
    // from_chars also reads "inf" and "nan", which are turned away here.
    return number && std::isfinite(*number) ? number : std::nullopt;
}

double RoundToEven(double value, int decimals) {
    double scale = std::pow(10.0, decimals);
    // Under the default rounding mode 2.5 gives 2 and 3.5 gives 4.
    return std::nearbyint(value * scale) / scale;
}

// The tolerance is relative, so next to zero it shrinks to almost nothing: 0 and 1e-9 differ.
bool Approximately(float a, float b) { return std::abs(a - b) <= 1e-6f * std::fmax(std::abs(a), std::abs(b)); }

} // namespace Engine
