/*
 * Measures one frame step while 500 endless yoyo slides run; objects and tweens are made before
 * the timed loop, so their cost stays out.
 */
#include "engine/motion/Tweens.h"
#include "engine/tasks/Frame.h"
#include <benchmark/benchmark.h>

namespace Engine {
namespace {

void FiveHundredTweens(benchmark::State& state) {
    for (int i = 0; i < 500; ++i)
        Tweens::Slide(SceneObject::Create("Moved"), {100, float(i)}, 1).SetLoops(Tween::Forever, LoopType::Yoyo);
    for (auto _ : state) frame.Step();
    frame.Shutdown();
}
BENCHMARK(FiveHundredTweens)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Engine
