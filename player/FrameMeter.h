#pragma once
#include "engine/render/Texture.h"
#include "player/Console.h"
#include "setup/hand/ScriptClock.h"

namespace Player {

// Measures the frames of a script. All its times are processor time, which other work on the machine changes little.
class FrameMeter {
public:
    // `place` says where the script is.
    FrameMeter(ScriptClock& clock, std::function<std::string()> place);
    FrameMeter(const FrameMeter&) = delete;

    // A line for each figure, beside its aim.
    Console::Lines Report() const;

private:
    struct Peak {
        double value = 0;
        std::string place;
    };

    void Count(double stepSeconds);
    void Raise(Peak& peak, double value) const;

    std::function<std::string()> _place;
    Held<Texture> _thumbnail, _window;
    int _frames = 0;
    std::vector<double> _thisSecond, _windowFrames;
    Peak _busiestSecond, _longestFrame, _longestDrawing, _textures;
    Subscription _counting;
};

// "textures" lists the memory that they take.
void AddTexturesCommand(Console& console);

} // namespace Player
