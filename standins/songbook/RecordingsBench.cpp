/*
 * Times the making of a recording from end to end, calling the steps itself, since Recordings
 * keeps what it has made and would leave little to measure after the first pass.
 */
#include "engine/assets/packing/Synthesiser.h"
#include "engine/assets/testing/PackedContent.h"
#include "standins/songbook/Arrangement.h"
#include "standins/songbook/Mastering.h"
#include <benchmark/benchmark.h>

namespace StandIns {
namespace {

// From the recipe to the MP3 and back into samples. The argument is the song.
void Record(benchmark::State& state, bool whole) {
    // Loading the songs stays outside the loop, and so out of the measurement.
    Songbook book(Testing::PackedContent());
    auto& song = book.Get(state.range());
    auto recipe = whole ? Recipe::WholeSong(song, song.flavour) : Recipe::Snippet(song);
    for (auto _ : state) {
        Arrangement arrangement(recipe, book);
        auto mastered = Mastered(*Synthesise(arrangement.Write()), arrangement.Times().lengthMs);
        benchmark::DoNotOptimize(AudioClip::Decode(mastered->Encode(AudioFormat::Mp3)));
    }
}

void OneSongOfEachBand(benchmark::internal::Benchmark* bench) {
    // Process time adds up the work of all threads, not just the one that runs the loop.
    bench->Arg(1)->Arg(2)->Arg(4)->Arg(10)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);
}

BENCHMARK_CAPTURE(Record, Snippet, false)->Apply(OneSongOfEachBand);
BENCHMARK_CAPTURE(Record, WholeSong, true)->Apply(OneSongOfEachBand);

} // namespace
} // namespace StandIns
