/*
 * Times how long a label takes from a new text to its finished mesh, for short numbers, wrapped
 * sentences and single ideographs.
 */
#include "engine/core/Strings.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/text/Text.h"
#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

// Sets one text after another, and builds the mesh of each.
void Show(benchmark::State& state, const std::function<std::string(int round)>& textOf) {
    auto text = SceneObject::Create("Label")->Add<Text>();
    text->GetTransform()->SetSize({300, 100});
    for (int round = 0; auto _ : state) {
        text->SetText(textOf(round++));
        benchmark::DoNotOptimize(text->Mesh().Vertices().data());
    }
    frame.Shutdown();
}

void TextRollingScore(benchmark::State& state) {
    // Runs from 10000 to 99999, so there are five digits in every round.
    Show(state, [](int round) { return std::to_string(10'000 + round % 90'000); });
}
BENCHMARK(TextRollingScore);

void TextWrappedSentence(benchmark::State& state) {
    // Alternates, because SetText returns early for an equal text.
    Show(state,
         [](int round) { return round % 2 ? "轮到你出牌，请选择一首歌曲。" : "Plug back in and keep singing."; });
}
BENCHMARK(TextWrappedSentence);

void TextNewIdeograph(benchmark::State& state) {
    Show(state, [](int round) { return ToUtf8(std::u32string(1, U'一' + round % 20'000)); });
}
// Fixed below the 20,000 different characters, so none comes twice within a run.
BENCHMARK(TextNewIdeograph)->Iterations(2000);

} // namespace
