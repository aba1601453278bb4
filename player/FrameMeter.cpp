#include "player/FrameMeter.h"
#include "engine/core/Format.h"
#include "engine/render/Compositor.h"
#include "engine/render/TextureMemory.h"
#include "setup/hand/ProcessorTime.h"
#include <algorithm>

namespace Player {
namespace {

// To draw all frames would take as long as to play them. A thumbnail costs the main thread what a window does: the
// calls to the driver, and the pictures that are shown for the first time. A window adds the driver's pixels.
constexpr int FramesToAThumbnail = 10, FramesToAWindow = 300;
// The page of a window on a desktop that is 1080 high.
constexpr int WindowWidth = 450, WindowHeight = 974, ThumbnailShrink = 25;

double Mebibytes(size_t bytes) { return bytes / double(1 << 20); }

// The value that this share of them does not pass.
double Quantile(std::vector<double> values, double share) {
    std::ranges::sort(values);
    return values.empty() ? 0 : values[size_t(share * (values.size() - 1))];
}

// Reading the picture waits for the driver.
void DrawToTheEnd(Texture& picture) {
    Compositor::DrawScreen(picture);
    picture.ToBitmap();
}

} // namespace

FrameMeter::FrameMeter(ScriptClock& clock, std::function<std::string()> place)
    : _place(std::move(place)),
      _thumbnail(Texture::CreateTarget(WindowWidth / ThumbnailShrink, WindowHeight / ThumbnailShrink)),
      _window(Texture::CreateTarget(WindowWidth, WindowHeight)),
      _counting(clock.Stepped.Subscribe([this](double seconds) { Count(seconds); })) {
    // The driver's own start is no frame of a game.
    DrawToTheEnd(*_thumbnail);
}

void FrameMeter::Count(double stepSeconds) {
    double seconds = stepSeconds + ProcessorTime::OfThread(Compositor::Prepare);
    Raise(_longestFrame, seconds * 1000);
    _thisSecond.push_back(seconds);
    if (_thisSecond.size() == ScriptClock::FramesPerSecond)
        Raise(_busiestSecond, Quantile(std::exchange(_thisSecond, {}), 0.5) * 1000);

    if (++_frames % FramesToAThumbnail != 0) return;
    Raise(_longestDrawing, ProcessorTime::OfThread([&] { DrawToTheEnd(*_thumbnail); }) * 1000);
    Raise(_textures, Mebibytes(TextureMemory::Bytes()));
    if (_frames % FramesToAWindow != 0) return;
    // The first time, masks and the surface for models are made anew in this size.
    DrawToTheEnd(*_window);
    _windowFrames.push_back(ProcessorTime::OfAllThreads([&] { DrawToTheEnd(*_window); }) * 1000);
}

void FrameMeter::Raise(Peak& peak, double value) const {
    if (value > peak.value) peak = {value, _place()};
}

Console::Lines FrameMeter::Report() const {
    auto row = [](std::string_view what, const Peak& peak, std::string_view unit, std::string_view aim) {
        return Format("{:<44}{:>7.2f} {:<5}{:<14}{}", what, peak.value, unit, aim, peak.place);
    };
    return {
        row("usual frame of the busiest second, no driver", _busiestSecond, "ms", "aim: 1 ms"),
        row("longest frame, no driver", _longestFrame, "ms", "aim: 33 ms"),
        row("longest drawing, with new textures, shaders", _longestDrawing, "ms", "aim: 33 ms"),
        row("a window's pixels, usual frame", {Quantile(_windowFrames, 0.5), "all cores together"}, "ms", ""),
        row("a window's pixels, one frame in twenty", {Quantile(_windowFrames, 0.95), "all cores together"}, "ms", ""),
        row("most texture memory", _textures, "MiB", "aim: 256 MiB")};
}

void AddTexturesCommand(Console& console) {
    console.AddListing("textures", "lists the memory that textures take, in MiB", [](const Arguments& arguments) {
        arguments.ExpectNone();
        Console::Lines lines{Format("{:6.1f} in all", Mebibytes(TextureMemory::Bytes()))};
        for (auto& [name, bytes] : TextureMemory::List()) lines.push_back(Format("{:6.1f} {}", Mebibytes(bytes), name));
        return lines;
    });
}

} // namespace Player
