#pragma once
#include "standins/StandInsModule.h"
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace StandIns {

using Lines = std::vector<std::string>;

// The arguments of a situation. Its readers raise an Error for a word that does not fit.
struct Words : std::vector<std::string> {
    using vector::vector;

    // Empty for one that was left out.
    std::string Text(size_t index) const { return index < size() ? at(index) : ""; }
    int64_t Long(size_t index) const;
    int Number(size_t index) const;
    int Number(size_t index, int whenLeftOut) const { return index < size() ? Number(index) : whenLeftOut; }
    float Fraction(size_t index) const;
    // "on", "yes" or "true"; "off", "no" or "false".
    bool Flag(size_t index) const;
};

// What a person or a script can call up by words.
class Situations {
public:
    struct Situation {
        std::string usage, help;
        std::function<Lines(const Words&)> run;
    };

    // In a usage, a word with a small first letter stands for itself. The others become arguments: NAME is any word,
    // on|off one of these, [NAME] may be left out and NAME... is all the rest: "user level N [ENERGY [ACORNS]]".
    // `run` takes const Words& or nothing, and gives Lines to print or nothing.
    template <class F> void Add(std::string usage, std::string help, F run) {
        if constexpr (std::is_invocable_v<F>)
            Add(std::move(usage), std::move(help), [run](const Words&) { return run(); });
        else if constexpr (std::is_void_v<std::invoke_result_t<F, const Words&>>)
            Add(std::move(usage), std::move(help), [run](const Words& words) { return run(words), Lines(); });
        else
            _all.push_back({std::move(usage), std::move(help), std::move(run)});
    }

    // Of those that fit, the one with the fewest arguments runs. Else it raises an Error that says what was expected.
    Lines Run(const std::vector<std::string>& words) const;
    const std::vector<Situation>& All() const { return _all; }

private:
    [[noreturn]] void Explain(const std::string& name) const;

    std::vector<Situation> _all;
};

} // namespace StandIns
