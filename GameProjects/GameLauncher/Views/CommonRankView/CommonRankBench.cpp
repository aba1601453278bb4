#include "engine/render/Screen.h"
#include "setup/testing/RankFixture.h"
#include <benchmark/benchmark.h>
#include <ctime>

namespace GameLauncher {
namespace {

// The board of 10,000 entries, with all that the screen around it does.
class LongBoard : RankFixture {
public:
    LongBoard() {
        OpenAndLoad();
        panel->OnPageToggleClick(RankRange::World, RankPeriodType::Total);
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

// Unlike the wall clock, it does not count what else the machine is doing.
double ThreadMilliseconds() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return now.tv_sec * 1e3 + now.tv_nsec / 1e6;
}

// A frame, up to its list of what to draw. The argument is the speed in units a frame; a row is 108 high.
void RankList_Scrolls(benchmark::State& state) {
    LongBoard board;
    double slowest = 0;
    for (auto _ : state) {
        double start = ThreadMilliseconds();
        board.ScrollBy(state.range());
        slowest = std::max(slowest, ThreadMilliseconds() - start);
    }
    state.counters["slowest_ms"] = slowest;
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

// The boards arrive on the main thread, so this is what the long one costs the frame in which it does.
void RankList_ReadsTenThousandEntries(benchmark::State& state) {
    RankData entry{
        {.userId = 20000, .portrait = "https://pictures.test/portrait_12.png", .nickname = "月亮不睡我不睡"}};
    std::string reply = WriteJson(RankListData{.ranks = std::vector(10000, entry)});
    for (auto _ : state) benchmark::DoNotOptimize(ReadJson<RankListData>(reply));
}
BENCHMARK(RankList_ReadsTenThousandEntries)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace GameLauncher
