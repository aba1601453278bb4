#include "player/host/HostConsole.h"
#include "standins/host/HostCommands.h"

namespace Player {

void AddHostCommands(Console& console, StandIns::HostApp& host, ScriptClock& clock) {
    console.AddAction("host METHOD ARGS", "the host calls the game: start TestGame, network off, onBackPressed",
                      [&host, &clock](const Arguments& arguments) {
                          StandIns::RunHostCommand(host, arguments.QuotedWords());
                          clock.Step(0);
                      });
    console.AddListing("methods", "lists what \"host\" takes", [](const Arguments& arguments) {
        arguments.ExpectNone();
        return StandIns::HostCommandHelp();
    });
    console.AddListing("calls", "lists what the game has asked of the host since the last time",
                       [&host](const Arguments& arguments) {
                           arguments.ExpectNone();
                           return host.calls.TakeNewLines();
                       });
}

} // namespace Player
