/*
 * Gathers logged errors as they arrive and judges them only when a Require method is called. The
 * listener appends to _logged, the commands fill _announced, and a check empties the first and
 * compares it with the second. So an announcement also excuses an error logged since the last
 * check.
 */
#include "player/ErrorWatch.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"

namespace Player {

ErrorWatch::ErrorWatch() {
    _listening = EngineLog::Listen([this](const LogEntry& entry) {
        if (entry.type == LogType::Log || entry.type == LogType::Warning) return;
        std::lock_guard lock(_mutex);
        _logged.push_back(entry.text);
    });
}

void ErrorWatch::AddCommands(Console& console) {
    console.AddAction("expect TEXT", "logged errors with this text no longer fail a script; one must come by its end",
                      [this](const Arguments& arguments) { _announced.push_back({arguments.Unquoted(), true}); });
    console.AddAction("allow TEXT", "the same, but none need come",
                      [this](const Arguments& arguments) { _announced.push_back({arguments.Unquoted(), false}); });
}

void ErrorWatch::RequireNoSurprise() {
    std::lock_guard lock(_mutex);
    for (auto& error : std::exchange(_logged, {})) {
        bool isAnnounced = false;
        for (auto& announced : _announced) {
            // Part of the error's text is enough. The search goes on after a match, so one error
            // settles all the announcements it contains.
            if (!error.contains(announced.text)) continue;
            isAnnounced = true;
            announced.isDue = false;
        }
        if (!isAnnounced) throw Error("an error was logged: " + error);
    }
}

void ErrorWatch::RequireAllAsExpected() {
    // This comes first because it clears isDue for errors still waiting in _logged.
    RequireNoSurprise();
    for (auto& [text, isDue] : _announced)
        if (isDue) throw Error(Format("the expected error \"{}\" was not logged", text));
}

} // namespace Player
