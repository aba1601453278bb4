#pragma once
#include "player/ErrorWatch.h"
#include "setup/hand/Hand.h"

namespace Player {

// A file of console commands that must all succeed, while no error is logged but those that it announces. Errors of
// the start-up are announced before the first line that does anything else.
class Script {
public:
    // Raises an Error for a file that cannot be read.
    Script(std::string path, ErrorWatch& errors);

    // Writes each line as it comes to it. The first failure raises an Error with file and line. Each line is tried
    // again for `patience` seconds of the game, as a person would who does not find what they look for.
    void Play(Console& console, Hand& hand, double patience, std::ostream& out);
    // When all has shut down. Raises an Error if the log was not as announced.
    void Finish();
    // The number and text of the line that is being played.
    const std::string& Line() const { return _line; }

private:
    void At(std::string_view place, const std::function<void()>& action) const;
    Console::Lines Run(Console& console, std::string_view line, Hand& hand, double patience);

    std::string _path, _text, _line;
    ErrorWatch& _errors;
};

} // namespace Player
