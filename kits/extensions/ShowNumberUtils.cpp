/*
 * Shortens large numbers by dividing them by a unit, cutting the decimals to suit the size of the
 * quotient and stripping zeros, with the sign put in front separately.
 */
#include "kits/extensions/ShowNumberUtils.h"
#include "foundation/Lang/Languages.h"
#include "kits/KitsModule.h"
#include <cmath>

namespace Kesto::Kit::Tools::ShowNumberUtils {
namespace {

constexpr double Wan = 1e4, Yi = 1e8;

std::string YiUnit() { return Languages::Instance()->IsTraditionalChinese() ? "億" : "亿"; }

std::string Sign(double value) { return value < 0 ? "-" : ""; }

// The format gives two decimals, so stripping zeros from 100.00 halts at the point, and 100 keeps
// its own.
std::string Plain(double value) {
    std::string text = Format("{:.2f}", value);
    text.erase(text.find_last_not_of('0') + 1);
    if (text.ends_with('.')) text.pop_back();
    return text;
}

} // namespace

std::string ShowNumFormat1(double value) {
    double size = std::abs(value);
    if (size < Wan) return Sign(value) + Plain(std::trunc(size));
    // Exactly 1e8 still counts in ten thousands, as 10000万, while ShowNumFormat2 gives 1亿.
    return Sign(value) + (size <= Yi ? FormatWithUnit(size, Wan, "万") : FormatWithUnit(size, Yi, YiUnit()));
}

std::string ShowNumFormat2(double value) {
    double size = std::abs(value);
    return Sign(value) + (size < Yi ? Plain(std::trunc(size)) : FormatWithUnit(size, Yi, YiUnit()));
}

// 12345 by 1e4 is 1.2345, cut at two decimals to 1.23; 123456 gives 12.3456, cut at one to 12.3.
std::string FormatWithUnit(double value, double divisor, const std::string& unit) {
    double quotient = value / divisor, size = std::abs(quotient);
    return Plain(TruncateDecimal(quotient, size < 10 ? 2 : size < 100 ? 1 : 0)) + unit;
}

double TruncateDecimal(double value, int precision) {
    double power = std::pow(10, precision);
    // 1.13 times 100 comes out a hair below 113.
    return std::trunc(value * power * (1 + 1e-15)) / power;
}

} // namespace Kesto::Kit::Tools::ShowNumberUtils
