/*
 * Walks the input once, copying what lies outside placeholders and asking the delegate for each
 * closed one. GetParamFromArray serves as the source of such replacements.
 */
#include "foundation/Lang/StringEvalute.h"
#include <optional>

namespace AOT::StringEvalute {

std::string Evaluate(std::string_view input, char start, char end, const EvaluteDelegate& replacement) {
    if (!replacement) return std::string(input);
    std::string output;
    // Where the inside of the open placeholder begins.
    std::optional<size_t> inside;
    size_t count = 0;
    for (size_t i = 0; i < input.size(); i++) {
        // Equal only when this start directly follows the one that opened the placeholder, so the
        // pair is a doubled start.
        if (input[i] == start && inside == i) {
            output += start;
            inside.reset();
        } else if (input[i] == start) {
            inside = i + 1;
        } else if (input[i] == end && inside) {
            // Only closed placeholders are counted, so doubled delimiters use up no argument.
            output += replacement(count++, input.substr(*inside, i - *inside));
            inside.reset();
        } else if (input[i] == end) {
            // At the last character the rest is empty, so a lone end there is dropped too.
            if (input.substr(i + 1).starts_with(end)) output += input[++i];
        } else if (!inside) {
            output += input[i];
        }
    }
    return output;
}

std::string GetParamFromArray(size_t ordinal, const std::vector<std::string>& arguments, bool showError) {
    if (ordinal < arguments.size()) return arguments[ordinal];
    return showError ? "param error:" + std::to_string(ordinal) : "";
}

} // namespace AOT::StringEvalute
