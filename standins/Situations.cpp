/*
 * Matches typed words against the usages of the situations and runs the one that fits best.
 * ArgumentsFor lays the words along a usage and collects the arguments, Run compares the results,
 * and Explain turns a miss into an Error. The readers of Words convert an argument only when the
 * situation's own code asks for it, so a word of the wrong type still fits the usage and fails
 * later.
 */
#include "standins/Situations.h"
#include "engine/core/Error.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include <algorithm>

namespace StandIns {
namespace {

// None when the words do not fit the usage.
std::optional<Words> ArgumentsFor(const std::string& usage, const std::vector<std::string>& words) {
    Words arguments;
    auto word = words.begin();
    for (auto& expected : SplitWords(usage)) {
        // Out of words, the rest of the usage must be optional. "user level 5" fits "user level N
        // [ENERGY [ACORNS]]" with the one argument "5", since the next part starts with a bracket.
        if (word == words.end()) return expected.starts_with('[') ? std::optional(arguments) : std::nullopt;
        if (expected.contains("...")) {
            arguments.insert(arguments.end(), word, words.end());
            return arguments;
        }
        auto choices = Split(ReplaceAll(ReplaceAll(expected, "[", ""), "]", ""), '|');
        bool isAny = choices[0][0] >= 'A' && choices[0][0] <= 'Z';
        if (!isAny && !std::ranges::count(choices, *word)) return std::nullopt;
        // A fixed word tells the caller nothing and is left out, but a choice is kept: "message x
        // late" gives "x" and "late" for "message ACTION drop|late|twice".
        if (isAny || choices.size() > 1 || expected.starts_with('[')) arguments.push_back(*word);
        ++word;
    }
    // Words left over mean that the usage is too short for them.
    return word == words.end() ? std::optional(arguments) : std::nullopt;
}

} // namespace

int64_t Words::Long(size_t index) const {
    if (auto number = ParseInt64(Text(index))) return *number;
    throw Error(Format("\"{}\" is not a long", Text(index)));
}

int Words::Number(size_t index) const {
    if (auto number = ParseInt(Text(index))) return *number;
    throw Error(Format("\"{}\" is not a whole number", Text(index)));
}

float Words::Fraction(size_t index) const {
    if (auto number = ParseDouble(Text(index))) return float(*number);
    throw Error(Format("\"{}\" is not a number", Text(index)));
}

// The words must be in small letters, and an argument that was left out raises the Error too.
bool Words::Flag(size_t index) const {
    auto word = Text(index);
    if (word == "true" || word == "on" || word == "yes") return true;
    if (word == "false" || word == "off" || word == "no") return false;
    throw Error(Format("\"{}\" is neither on nor off", word));
}

Lines Situations::Run(const std::vector<std::string>& words) const {
    const Situation* best = nullptr;
    Words bestArguments;
    for (auto& situation : _all) {
        auto arguments = ArgumentsFor(situation.usage, words);
        // With equally many arguments the situation added first stays.
        if (!arguments || (best && arguments->size() >= bestArguments.size())) continue;
        best = &situation;
        bestArguments = *arguments;
    }
    // Explain always throws, so `best` is set on the line below.
    if (!best) Explain(words.empty() ? "" : words[0]);
    return best->run(bestArguments);
}

void Situations::Explain(const std::string& name) const {
    Lines usages, names;
    for (auto& situation : _all) {
        auto first = SplitWords(situation.usage)[0];
        if (first == name) usages.push_back(situation.usage);
        // Each first word is listed once, in the order in which the situations were added.
        if (!std::ranges::count(names, first)) names.push_back(first);
    }
    if (!usages.empty()) throw Error("Expected: " + Join(usages, ", or "));
    throw Error(Format("There is no \"{}\", but: {}", name, Join(names, ", ")));
}

} // namespace StandIns
