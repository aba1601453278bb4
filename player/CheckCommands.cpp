/*
 * Gives scripts their waiting commands. Two of them go straight to the hand; the others are rows
 * of a table and share one action, which passes the row's condition to WaitUntil with the message
 * for a failure.
 */
#include "player/CheckCommands.h"
#include "engine/core/Format.h"
#include "engine/scene/Scenes.h"
#include <algorithm>

namespace Player {
namespace {

struct Check {
    std::string usage, help, complaint;
    std::function<bool(const std::string&)> holds;
};

bool TakeCallsUpTo(StandIns::CallRecord& calls, const std::string& text) {
    // Each line that is read is used up, whether it fits or not. A later try goes on behind it, so
    // one call cannot satisfy two checks.
    while (auto line = calls.TakeNewLine())
        if (line->contains(text)) return true;
    return false;
}

bool WasDownloaded(const StandIns::Cdn& cdn, const std::string& text) {
    // All requests so far are searched and none is used up, so an old download satisfies this
    // check again.
    return std::ranges::any_of(cdn.http.Requests(), [&](auto& request) { return request.path.contains(text); });
}

} // namespace

void AddCheckCommands(Console& console, StandIns::World& world, Hand& hand) {
    console.AddAction("see NAME | TEXT", "waits until something visible has this name or text",
                      [&hand](const Arguments& arguments) { hand.See(arguments.Unquoted()); });
    console.AddAction("gone NAME | TEXT", "waits until nothing visible has",
                      [&hand](const Arguments& arguments) { hand.SeeGone(arguments.Unquoted()); });
    const Check checks[] = {
        {"scene NAME", "waits until this scene is loaded", "is not loaded", Scenes::IsLoaded},
        {"called TEXT", "waits for a new call to the host that holds this text, and skips those before it",
         "has not been called", [&world](auto& text) { return TakeCallsUpTo(world.host.calls, text); }},
        {"fetched TEXT", "waits until the CDN was asked for a path that holds this text", "has not been fetched",
         [&world](auto& text) { return WasDownloaded(world.cdn, text); }},
    };
    for (auto& check : checks) {
        // The row is copied because the table ends with this function, while the console keeps the
        // action. The hand is only referred to and must live as long as the commands.
        console.AddAction(check.usage, check.help, [check, &hand](const Arguments& arguments) {
            auto subject = arguments.Unquoted();
            hand.WaitUntil([&] { return check.holds(subject); }, Format("\"{}\" {}", subject, check.complaint));
        });
    }
}

} // namespace Player
