#include "GameProjects/GameLauncher/Views/CommonRankView/RankFixture.h"
#include "engine/render/Screen.h"
#include <benchmark/benchmark.h>
#include <chrono>

namespace GameLauncher {
namespace {

// The board of 10,000 entries, with all that the screen around it does.
class LongBoard : RankFixture {
public:
    LongBoard() {
        OpenAndLoad();
        panel->SelectPageToggle({RankRange::World, RankPeriodType::Total});
        Testing::StepSeconds(1);
    }
    ~LongBoard() override { TearDown(); }

    void ScrollBy(float distance) {
        auto scroll = Board(1)->LoopList->Scroll();
        if (scroll->NormalizedPosition().y < 0.01) scroll->SetVerticalNormalizedPosition(1);
        scroll->ShiftContent({0, distance});
        frame.Step();
    }

private:
    void TestBody() override {}
};

// A frame, up to its list of what to draw. The argument is the speed in units a frame; a row is 108 high.
void RankList_Scrolls(benchmark::State& state) {
    LongBoard board;
    std::chrono::duration<double, std::milli> slowest{};
    for (auto _ : state) {
        auto start = std::chrono::steady_clock::now();
        board.ScrollBy(state.range());
        slowest = std::max<decltype(slowest)>(slowest, std::chrono::steady_clock::now() - start);
    }
    state.counters["slowest_ms"] = slowest.count();
    state.SetLabel("a frame has 16.7 ms");
}
BENCHMARK(RankList_Scrolls)->Arg(0)->Arg(20)->Arg(150)->Arg(1500)->Iterations(2000)->Unit(benchmark::kMillisecond);

void RankList_ScrollsDrawnAndReadBack(benchmark::State& state) {
    LongBoard board;
    for (auto _ : state) {
        board.ScrollBy(150);
        benchmark::DoNotOptimize(Screen::Capture());
    }
}
BENCHMARK(RankList_ScrollsDrawnAndReadBack)->Iterations(200)->UseRealTime()->Unit(benchmark::kMillisecond);

} // namespace
} // namespace GameLauncher
