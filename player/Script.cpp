/*
 * Plays a text file of console commands line by line and stops at the first that keeps failing.
 * Play echoes a line, lets Run try it until patience ends, and then asks the ErrorWatch whether
 * something unannounced was logged. Finish belongs after the shutdown and makes the last check of
 * the log.
 */
#include "player/Script.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/io/Files.h"
#include "engine/tasks/Frame.h"
#include <ostream>

namespace Player {
namespace {

// Expects a trimmed line. Blank lines, remarks and announcements do not trigger the check of the
// log, so errors of the start-up can still be announced.
bool DoesSomething(std::string_view line) {
    return !line.empty() && !line.starts_with('#') && !line.starts_with("expect ") && !line.starts_with("allow ");
}

} // namespace

// `_path` must stay declared before `_text`, whose initialiser reads it.
Script::Script(std::string path, ErrorWatch& errors)
    : _path(std::move(path)), _text(Files::Read(_path)), _errors(errors) {}

void Script::Play(Console& console, Hand& hand, double patience, std::ostream& out) {
    int number = 0;
    for (auto& line : Split(_text, '\n')) {
        // Flushed at once, so that the line can be seen while its command is still running.
        out << line << std::endl;
        _line = Format("{}: {}", ++number, line);
        At(std::to_string(number), [&] {
            for (auto& answer : Run(console, line, hand, patience))
                if (answer != "ok") out << "    " << answer << '\n';
            if (DoesSomething(Trim(line))) _errors.RequireNoSurprise();
        });
    }
}

Console::Lines Script::Run(Console& console, std::string_view line, Hand& hand, double patience) {
    constexpr double Beat = 0.5;
    // The first try comes at once, even with a patience of 0. If each wait adds 0.5 to RealTime, a
    // patience of 1 gives tries at 0, 0.5 and 1.
    for (double end = frame.RealTime() + patience;; hand.Wait(Beat)) {
        try {
            return console.Run(line);
        } catch (const Error&) {
            if (frame.RealTime() >= end) throw;
        }
    }
}

void Script::Finish() {
    At("end", [this] { _errors.RequireAllAsExpected(); });
}

// Puts file and place before the reason, as in `path:12: reason`. Other standard exceptions are
// turned into an Error too.
void Script::At(std::string_view place, const std::function<void()>& action) const {
    try {
        action();
    } catch (const std::exception& error) {
        throw Error(Format("{}:{}: {}", _path, place, error.what()));
    }
}

} // namespace Player
