#include "player/Script.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/io/Files.h"
#include <ostream>

namespace Player {

Script::Script(std::string path) : _path(std::move(path)), _text(Files::Read(_path)) {
    _listening = EngineLog::Listen([this](const LogEntry& entry) {
        if (entry.type == LogType::Log || entry.type == LogType::Warning) return;
        std::lock_guard lock(_mutex);
        _loggedErrors.push_back(entry.text);
    });
}

void Script::Play(Console& console, std::ostream& out) {
    int number = 0;
    for (auto& line : Split(_text, '\n')) {
        std::string place = std::to_string(++number);
        out << line << std::endl;
        try {
            for (auto& answer : console.Run(line))
                if (answer != "ok") out << "    " << answer << '\n';
        } catch (const std::exception& error) {
            throw Error(Format("{}:{}: {}", _path, place, error.what()));
        }
        RequireCleanLog(place);
    }
}

void Script::RequireCleanLog(std::string_view place) {
    std::lock_guard lock(_mutex);
    if (!_loggedErrors.empty()) throw Error(Format("{}:{}: an error was logged: {}", _path, place, _loggedErrors[0]));
}

} // namespace Player
