/*
 * Turns lines of text into commands and their answers. Run finds the command whose name fits the
 * line best and passes it the rest as Arguments; Answer makes an error line of whatever is thrown,
 * and Serve does this for a whole stream. A command's usage text also defines it: its name is read
 * from there, and rejected arguments are answered with it. The answer to a command ends with "ok",
 * "end" or an error, so a reader knows when it is complete.
 */
#include "player/Console.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include <algorithm>
#include <cmath>
#include <iostream>
#include <optional>

namespace Player {
namespace {

std::string_view FirstWord(std::string_view text) { return text.substr(0, text.find_first_of(" \t")); }

// The words of a usage before its first parameter or choice.
std::vector<std::string> NameIn(std::string_view usage) {
    auto words = SplitWords(usage);
    auto isParameter = [](auto& word) { return word.find_first_not_of("abcdefghijklmnopqrstuvwxyz-") != word.npos; };
    // The first word belongs to the name whatever it looks like, so a usage must hold at least one
    // word. "see NAME | TEXT" gives just "see".
    words.erase(std::find_if(words.begin() + 1, words.end(), isParameter), words.end());
    return words;
}

// What follows the name on the line; none when the line does not begin with it.
std::optional<std::string_view> After(const std::vector<std::string>& name, std::string_view line) {
    for (auto& word : name) {
        // Whole words are compared, so "seen" is not taken for "see".
        if (FirstWord(line) != word) return std::nullopt;
        line = Trim(line.substr(word.size()));
    }
    return line;
}

} // namespace

Arguments::Arguments(std::string text, std::string usage)
    : _text(std::move(text)), _usage(std::move(usage)), _words(SplitWords(_text)) {}

std::vector<std::string> Arguments::Name() const { return NameIn(_usage); }

const std::string& Arguments::Text() const {
    if (_text.empty()) Reject();
    return _text;
}

std::string Arguments::Unquoted() const {
    // Text() rejects an empty argument first. A lone mark or an empty pair of marks is too short
    // to count as quoted and is returned as it stands.
    bool quoted = Text().size() > 2 && _text.front() == '"' && _text.back() == '"';
    return quoted ? _text.substr(1, _text.size() - 2) : _text;
}

std::vector<std::string> Arguments::QuotedWords() const {
    std::vector<std::string> words;
    for (std::string_view rest = _text; !rest.empty();) {
        bool quoted = rest.starts_with('\'') || rest.starts_with('"');
        size_t end = quoted ? rest.find(rest.front(), 1) : FirstWord(rest).size();
        if (end == rest.npos) throw Error("a quotation mark is not closed");
        // `quoted` counts as 0 or 1 and steps over the marks. For 'a b' c the end is 4, the word
        // is the 3 characters from 1 on, and the rest begins after 5 characters.
        words.emplace_back(rest.substr(quoted, end - quoted));
        rest = Trim(rest.substr(end + quoted));
    }
    return words;
}

std::vector<double> Arguments::Numbers(size_t count) const {
    if (_words.size() != count) Reject();
    std::vector<double> numbers;
    for (auto& word : _words) numbers.push_back(Number(word));
    return numbers;
}

double Arguments::Number(std::string_view word) const {
    constexpr double Limit = 1e9;
    auto number = ParseDouble(word);
    // The comparison is negated so that NaN, which is not less than anything, is rejected along
    // with numbers that are too large.
    if (!number || !(std::abs(*number) < Limit)) Reject();
    return *number;
}

void Arguments::Reject() const { throw Error("usage: " + _usage); }

Console::Console() {
    // The listing reads this very object when it is called, so it also shows commands that are
    // added later, and the console must stay where it is.
    AddListing("help", "lists the commands", [this](const Arguments&) {
        Lines lines;
        for (auto& command : _commands) lines.push_back(Format("{:<30}  {}", command.usage, command.help));
        return lines;
    });
    AddAction("quit", "ends the program", [](const Arguments&) { Application::Quit(); });
}

void Console::AddAction(std::string usage, std::string help, std::function<void(const Arguments&)> action) {
    auto run = [action](const Arguments& arguments) {
        action(arguments);
        return Lines{"ok"};
    };
    _commands.push_back({std::move(usage), std::move(help), run});
}

void Console::AddListing(std::string usage, std::string help, std::function<Lines(const Arguments&)> listing) {
    auto run = [listing](const Arguments& arguments) {
        Lines lines = listing(arguments);
        lines.push_back("end");
        return lines;
    };
    _commands.push_back({std::move(usage), std::move(help), run});
}

void Console::Add(std::string usage, std::string help, std::function<Lines(const Arguments&)> command) {
    auto run = [command](const Arguments& arguments) {
        Lines lines = command(arguments);
        lines.push_back(lines.empty() ? "ok" : "end");
        return lines;
    };
    _commands.push_back({std::move(usage), std::move(help), run});
}

Console::Lines Console::Run(std::string_view line) {
    line = Trim(line);
    if (line.empty() || line.starts_with('#')) return {};
    const Command* best = nullptr;
    std::string_view rest;
    std::vector<std::string> kin;
    for (auto& command : _commands) {
        if (FirstWord(command.usage) != FirstWord(line)) continue;
        kin.push_back(command.usage);
        auto after = After(NameIn(command.usage), line);
        // The shortest rest means the longest name: with "shot" and "shot all", the line "shot all
        // x" leaves "all x" or "x", and the second wins. On a tie the command added first stays.
        if (after && (!best || after->size() < rest.size())) best = &command, rest = *after;
    }
    if (kin.empty()) throw Error(Format("there is no command \"{}\"; help lists them", FirstWord(line)));
    // The first word is known but no full name fits, so the usages that begin with it are shown.
    if (!best) throw Error("usage: " + Join(kin, ", "));
    return best->run({std::string(rest), best->usage});
}

Console::Lines Console::Answer(std::string_view line) try { return Run(line); } catch (...) {
    // An error has to stay on one line, or its remainder would look like further answers.
    return {"error: " + ReplaceAll(ErrorMessage(std::current_exception()), "\n", " ")};
}

void Console::Serve(std::istream& in, std::ostream& out) {
    // Quitting is checked before reading, so that no further line is waited for after "quit".
    for (std::string line; !Application::QuitRequested() && std::getline(in, line);) {
        for (auto& answer : Answer(line)) out << answer << '\n';
        // Without this, a reader that waits for the answer before it writes again could wait
        // forever.
        out.flush();
    }
}

} // namespace Player
