#pragma once
#include <string>

// Large numbers with the Chinese units for ten thousand and a hundred million. Decimals are cut, never rounded.
namespace Kesto::Kit::Tools::ShowNumberUtils {

// "9999", "1.23万", "10000万", "1.5亿"
std::string ShowNumFormat1(double value);
// "99999999", "1亿"
std::string ShowNumFormat2(double value);

// Two decimals below 10, one below 100, else none; without trailing zeros.
std::string FormatWithUnit(double value, double divisor, const std::string& unit);
double TruncateDecimal(double value, int precision);

} // namespace Kesto::Kit::Tools::ShowNumberUtils
