#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/testing/Folders.h"
#include "player/PlayerModule.h"
#include <benchmark/benchmark.h>
#include <chrono>
#include <cstdio>

// Each row is the time from the start of a new process of the real player until a point, so what a step costs is the
// difference from the row above.
namespace Player {
namespace {

using Clock = std::chrono::steady_clock;

constexpr auto Lobby = "--headless";
constexpr auto Ready = "called changeState(1\n";

// Until the player has written so many lines. None when it ends before that, or answers with an error.
std::optional<double> SecondsUntilLine(const std::string& command, int lines) {
    auto start = Clock::now();
    FILE* output = popen(command.c_str(), "r");
    if (!output) return std::nullopt;
    std::optional<double> seconds;
    for (char line[256]; fgets(line, sizeof line, output) && !std::string_view(line).starts_with("error");)
        if (--lines == 0) seconds = std::chrono::duration<double>(Clock::now() - start).count();
    return pclose(output) == 0 ? seconds : std::nullopt;
}

void Until(benchmark::State& state, std::string options, std::string commands = {}, std::string label = {}) {
    Testing::TempFolder folder;
    Files::Write(folder / "commands", commands);
    auto run = Format("cd '{}' && exec '{}/bin/player' --home home {} <commands 2>/dev/null", folder.Path(),
                      Testing::BuildFolder(), options);
    int lines = std::max<int>(std::ranges::count(commands, '\n'), 1);
    // The first run packs and downloads what is not there yet.
    SecondsUntilLine(run, lines);
    for (auto _ : state) {
        auto seconds = SecondsUntilLine(run, lines);
        if (!seconds) return state.SkipWithError("the player failed");
        state.SetIterationTime(*seconds);
    }
    state.SetLabel(label);
}

void InMilliseconds(benchmark::internal::Benchmark* row) {
    row->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(5);
}

BENCHMARK_CAPTURE(Until, ProgramLoaded, "--help")->Apply(InMilliseconds);
BENCHMARK_CAPTURE(Until, ContentChecked, "--pack")->Apply(InMilliseconds);
BENCHMARK_CAPTURE(Until, StandInsAndBootScene, Lobby, "step 0\n")->Apply(InMilliseconds);
BENCHMARK_CAPTURE(Until, LauncherReady, Lobby, Ready)->Apply(InMilliseconds);
BENCHMARK_CAPTURE(Until, LobbyPictureSaved, Lobby, Format("{}shot lobby.png\n", Ready), "aim: 1000 ms")
    ->Apply(InMilliseconds);
BENCHMARK_CAPTURE(Until, TestGamePictureSaved, "--headless --game TestGame", "see HomeView\nshot home.png\n")
    ->Apply(InMilliseconds);

// Each game, downloaded before, until its first screen has been drawn.
void UntilHome(benchmark::State& state, std::string game) {
    Until(state, "--headless --game " + game, "called changeState(2\nshot home.png\n",
          "aim: 1500 ms more than the lobby's picture");
}

BENCHMARK_CAPTURE(UntilHome, Quillmarsh, "Quillmarsh")->Apply(InMilliseconds);
BENCHMARK_CAPTURE(UntilHome, Tovrin, "Tovrin")->Apply(InMilliseconds);
BENCHMARK_CAPTURE(UntilHome, Voskar, "Voskar")->Apply(InMilliseconds);
BENCHMARK_CAPTURE(UntilHome, Zorvik, "Zorvik")->Apply(InMilliseconds);

} // namespace
} // namespace Player
