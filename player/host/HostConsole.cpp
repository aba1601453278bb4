/*
 * Registers the console commands that act for the host app, bring about the world's situations and
 * break downloads or the disk. Calls to the host and situations are followed by a clock step of
 * zero seconds, before the command returns. Host, world and clock are kept by reference and must
 * outlive the commands.
 */
#include "player/host/HostConsole.h"
#include "engine/io/Application.h"
#include "engine/io/FaultyDisk.h"
#include "standins/host/HostCommands.h"

namespace Player {

void AddHostCommands(Console& console, StandIns::HostApp& host, ScriptClock& clock) {
    console.AddAction("host METHOD ARGS", "the host calls the game: start TestGame, network off, onBackPressed",
                      [&host, &clock](const Arguments& arguments) {
                          if (arguments.Words().empty()) arguments.Reject();
                          StandIns::RunHostCommand(host, arguments.QuotedWords());
                          clock.Step(0);
                      });
    console.AddListing("methods", "lists what \"host\" takes", [&host](const Arguments& arguments) {
        arguments.ExpectNone();
        return StandIns::HostCommandHelp(host);
    });
    console.AddListing("calls", "lists what the game has asked of the host since the last time",
                       [&host](const Arguments& arguments) {
                           arguments.ExpectNone();
                           return host.calls.TakeNewLines();
                       });
}

// One function serves all situations. It puts the command's name and its arguments together again,
// and Run finds the situation by these words. Situations that are added to the world later get no
// command.
void AddSituations(Console& console, StandIns::World& world, ScriptClock& clock) {
    auto run = [&world, &clock](const Arguments& arguments) {
        auto words = arguments.Name();
        for (auto& word : arguments.QuotedWords()) words.push_back(word);
        auto lines = world.situations.Run(words);
        clock.Step(0);
        return lines;
    };
    for (auto& situation : world.situations.All()) console.Add(situation.usage, situation.help, run);
}

void AddFaultCommand(Console& console, StandIns::World& world) {
    static constexpr int BytesThatGetThrough = 200'000;
    // The Subscription is shared, so copies of this function hold the same disk fault, and `none`
    // can end what an earlier call began.
    auto change = [&cdn = world.cdn.http, disk = std::make_shared<Subscription>()](const Arguments& arguments) {
        auto& fault = arguments.Text();
        if (fault == "cut") {
            cdn.Inject("*", {.cutAfter = BytesThatGetThrough});
        } else if (fault == "damage") {
            cdn.Inject("*", {.damaged = true});
        } else if (fault == "disk") {
            *disk = FaultyDisk::Full(Application::CacheFolder(), BytesThatGetThrough);
        } else if (fault == "none") {
            // Ends both kinds of fault. `cut` and `damage` do not touch a full disk, which stays
            // full until here.
            cdn.ClearFaults();
            disk->Dispose();
        } else {
            arguments.Reject();
        }
    };
    console.AddAction("fault cut|damage|disk|none", "from now on downloads break off, arrive damaged, or fill the disk",
                      change);
}

} // namespace Player
