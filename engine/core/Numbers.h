#pragma once
#include <cstdint>
#include <optional>
#include <string_view>

// Nothing here depends on the locale. Format writes numbers.
namespace Engine {

// The whole text must be the number, but for white space around it and a leading plus. None when it does not fit.
std::optional<int> ParseInt(std::string_view text);
std::optional<int64_t> ParseInt64(std::string_view text);
std::optional<uint64_t> ParseUint64(std::string_view text);
std::optional<double> ParseDouble(std::string_view text);

// Halves go to the even neighbour.
double RoundToEven(double value, int decimals = 0);
// Whether they differ by at most a millionth of the larger.
bool Approximately(float a, float b);

} // namespace Engine
