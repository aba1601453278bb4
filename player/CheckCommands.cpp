#include "player/CheckCommands.h"
#include "engine/core/Format.h"
#include "engine/scene/Scenes.h"
#include "player/VisibleObjects.h"
#include <algorithm>

namespace Player {
namespace {

constexpr int PatienceSeconds = 10;

struct Check {
    std::string usage, help, complaint;
    std::function<bool(const std::string&)> holds;
};

void Await(const Check& check, const std::string& subject, ScriptClock& clock) {
    for (int frames = 0; !check.holds(subject); ++frames) {
        if (frames == PatienceSeconds * ScriptClock::FramesPerSecond)
            throw Error(Format("\"{}\" {} after {} seconds", subject, check.complaint, PatienceSeconds));
        clock.Step(1.0 / ScriptClock::FramesPerSecond);
    }
}

bool TakeCallsUpTo(StandIns::CallRecord& calls, const std::string& text) {
    while (auto line = calls.TakeNewLine())
        if (line->contains(text)) return true;
    return false;
}

bool WasDownloaded(const StandIns::Cdn& cdn, const std::string& text) {
    return std::ranges::any_of(cdn.http.Requests(), [&](auto& request) { return request.path.contains(text); });
}

} // namespace

void AddCheckCommands(Console& console, StandIns::World& world, ScriptClock& clock) {
    const Check checks[] = {
        {"see NAME | TEXT", "waits until something visible has this name or text", "is not visible", IsVisible},
        {"gone NAME | TEXT", "waits until nothing visible has", "is still visible",
         [](auto& name) { return !IsVisible(name); }},
        {"scene NAME", "waits until this scene is loaded", "is not loaded", Scenes::IsLoaded},
        {"called TEXT", "waits for a new call to the host that holds this text, and skips those before it",
         "has not been called", [&world](auto& text) { return TakeCallsUpTo(world.host.calls, text); }},
        {"fetched TEXT", "waits until the CDN was asked for a path that holds this text", "has not been fetched",
         [&world](auto& text) { return WasDownloaded(world.cdn, text); }},
    };
    for (auto& check : checks)
        console.AddAction(check.usage, check.help,
                          [check, &clock](const Arguments& arguments) { Await(check, arguments.Unquoted(), clock); });
}

} // namespace Player
