/*
 * Measures what a frame costs with 100000 updating components, next to a yardstick of as many bare
 * virtual calls on separately allocated objects.
 */
#include "engine/scene/Component.h"
#include "engine/tasks/Frame.h"
#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

constexpr int Count = 100'000;

struct Ticking : Component {
    int ticks = 0;
    void Update() override { ++ticks; }
};

struct Plain {
    virtual ~Plain() = default;
    virtual void Update() { ++ticks; }
    int ticks = 0;
};

void Yardstick_100000VirtualCalls(benchmark::State& state) {
    std::vector<std::unique_ptr<Plain>> all(Count);
    for (auto& one : all) one = std::make_unique<Plain>();
    for (auto _ : state) {
        for (auto& one : all) {
            Plain* unknown = one.get();
            // Hides the object's type from the compiler, which could otherwise replace the virtual
            // call by a direct one.
            benchmark::DoNotOptimize(unknown);
            unknown->Update();
        }
    }
}
BENCHMARK(Yardstick_100000VirtualCalls);

void Update100000Components(benchmark::State& state) {
    auto root = SceneObject::Create("Root");
    for (int i = 0; i < Count; ++i) SceneObject::Create("Object", root)->Add<Ticking>();
    // Steps ahead of the timing, so that starting the components and filling the lists is not
    // measured.
    for (int i = 0; i < 4; ++i) frame.Step();
    for (auto _ : state) frame.Step();
    frame.Shutdown();
}
BENCHMARK(Update100000Components);

} // namespace
