#include "player/Console.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include <algorithm>
#include <cmath>
#include <iostream>

namespace Player {
namespace {

std::string_view FirstWord(std::string_view text) { return text.substr(0, text.find_first_of(" \t")); }

} // namespace

Arguments::Arguments(std::string text, std::string usage)
    : _text(std::move(text)), _usage(std::move(usage)), _words(SplitWords(_text)) {}

const std::string& Arguments::Text() const {
    if (_text.empty()) Reject();
    return _text;
}

std::string Arguments::Unquoted() const {
    bool quoted = Text().size() > 2 && _text.front() == '"' && _text.back() == '"';
    return quoted ? _text.substr(1, _text.size() - 2) : _text;
}

std::vector<std::string> Arguments::QuotedWords() const {
    std::vector<std::string> words;
    for (std::string_view rest = _text; !rest.empty();) {
        bool quoted = rest.starts_with('\'');
        size_t end = quoted ? rest.find('\'', 1) : FirstWord(rest).size();
        if (end == rest.npos) throw Error("a quotation mark is not closed");
        words.emplace_back(rest.substr(quoted, end - quoted));
        rest = Trim(rest.substr(end + quoted));
    }
    return words;
}

std::vector<double> Arguments::Numbers(size_t count) const {
    constexpr double Limit = 1e9;
    if (_words.size() != count) Reject();
    std::vector<double> numbers;
    for (auto& word : _words) {
        auto number = ParseDouble(word);
        if (!number || !(std::abs(*number) < Limit)) Reject();
        numbers.push_back(*number);
    }
    return numbers;
}

void Arguments::Reject() const { throw Error("usage: " + _usage); }

Console::Console() {
    AddListing("help", "lists the commands", [this](const Arguments&) {
        Lines lines;
        for (auto& command : _commands) lines.push_back(Format("{:<26}{}", command.usage, command.help));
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
    std::string_view name = FirstWord(line);
    auto command = std::ranges::find(_commands, name, [](Command& each) { return FirstWord(each.usage); });
    if (command == _commands.end()) throw Error(Format("there is no command \"{}\"; help lists them", name));
    return command->run({std::string(Trim(line.substr(name.size()))), command->usage});
}

Console::Lines Console::Answer(std::string_view line) try { return Run(line); } catch (...) {
    return {"error: " + ReplaceAll(ErrorMessage(std::current_exception()), "\n", " ")};
}

void Console::Serve(std::istream& in, std::ostream& out) {
    for (std::string line; !Application::QuitRequested() && std::getline(in, line);) {
        for (auto& answer : Answer(line)) out << answer << '\n';
        out.flush();
    }
}

} // namespace Player
