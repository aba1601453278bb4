#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace AOT::StringEvalute {

// Gives the replacement of a placeholder, from its number and what stands between its delimiters.
using EvaluteDelegate = std::function<std::string(size_t ordinal, std::string_view inner)>;

// Replaces each placeholder. A doubled delimiter stands for itself; a lone end and an unfinished placeholder are
// dropped.
std::string Evaluate(std::string_view input, char start, char end, const EvaluteDelegate& replacement);

// The argument of that number. A missing one is empty, or "param error:N" with `showError`.
std::string GetParamFromArray(size_t ordinal, const std::vector<std::string>& arguments, bool showError);

} // namespace AOT::StringEvalute
