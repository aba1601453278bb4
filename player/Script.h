#pragma once
#include "player/ErrorWatch.h"

namespace Player {

// A file of console commands that must all succeed, while no error is logged but those that it announces. Errors of
// the start-up are announced before the first line that does anything else.
class Script {
public:
    // Raises an Error for a file that cannot be read.
    Script(std::string path, ErrorWatch& errors);

    // Writes each line as it comes to it. The first failure raises an Error with file and line.
    void Play(Console& console, std::ostream& out);
    // When all has shut down. Raises an Error if the log was not as announced.
    void Finish();
    // The number and text of the line that is being played.
    const std::string& Line() const { return _line; }

private:
    void At(std::string_view place, const std::function<void()>& action) const;

    std::string _path, _text, _line;
    ErrorWatch& _errors;
};

} // namespace Player
