#pragma once
#include "player/PlayerModule.h"
#include <functional>
#include <iosfwd>
#include <string>
#include <vector>

namespace Player {

// What follows a command's name on its line. Its readers raise an Error for what is not there or does not fit.
class Arguments {
public:
    Arguments(std::string text, std::string usage);

    // The words of the command's name.
    std::vector<std::string> Name() const;
    // All of it, as it was written.
    const std::string& Text() const;
    // All of the text without the "…" that may stand around it.
    std::string Unquoted() const;
    const std::vector<std::string>& Words() const { return _words; }
    // The words, of which '…' or "…" makes one of anything, also of nothing: '{"room": 7}'.
    std::vector<std::string> QuotedWords() const;
    // Exactly this many.
    std::vector<double> Numbers(size_t count) const;
    // One of the words as a number.
    double Number(std::string_view word) const;
    void ExpectNone() const { Numbers(0); }
    [[noreturn]] void Reject() const;

private:
    std::string _text, _usage;
    std::vector<std::string> _words;
};

// Takes a command a line and answers each: with "ok", with "error: " and the reason, or with lines and then "end".
// Empty lines and those that begin with # get no answer.
class Console {
public:
    using Lines = std::vector<std::string>;

    // It knows "help" and "quit" by itself.
    Console();
    Console(const Console&) = delete;

    // The usage begins with the command's name, which is all its leading words in small letters: "step SECONDS",
    // "tovrin move". Of the names that fit a line, the longest wins. What a command raises becomes its answer.
    void AddAction(std::string usage, std::string help, std::function<void(const Arguments&)> action);
    void AddListing(std::string usage, std::string help, std::function<Lines(const Arguments&)> listing);
    // An action when it gives no lines, else a listing.
    void Add(std::string usage, std::string help, std::function<Lines(const Arguments&)> command);

    // Raises what the command raises.
    Lines Run(std::string_view line);
    // Until the input ends or the application quits.
    void Serve(std::istream& in, std::ostream& out);

private:
    struct Command {
        std::string usage, help;
        std::function<Lines(const Arguments&)> run;
    };

    Lines Answer(std::string_view line);

    std::vector<Command> _commands;
};

} // namespace Player
