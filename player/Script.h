#pragma once
#include "engine/core/Subscription.h"
#include "player/Console.h"
#include <mutex>

namespace Player {

// A file of console commands that must all succeed, while no error is logged. It watches the log as long as it lives.
class Script {
public:
    // Raises an Error for a file that cannot be read.
    explicit Script(std::string path);

    // Writes each line as it comes to it. The first failure raises an Error with file and line.
    void Play(Console& console, std::ostream& out);
    // Raises an Error that begins with the file and this place, if one has been logged.
    void RequireCleanLog(std::string_view place);

private:
    std::string _path, _text;
    std::mutex _mutex;
    std::vector<std::string> _loggedErrors;
    Subscription _listening;
};

} // namespace Player
