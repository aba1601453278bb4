/*
 * Measures what one frame costs on a crowded UI screen: idle, under controls, animated, with
 * changing texts or tree, and read back. A benchmark builds a BusyScreen, prepares it, and hands
 * MeasureFrames the change to make before each step of the global `frame`. Replaced global
 * operators new and delete let it report allocations per frame beside the time. The screen is a
 * local that shuts the frame down in its destructor, so it is gone before the next benchmark
 * builds its own.
 */
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"
#include "engine/render/Screen.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/RecyclingList.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/CanvasScaler.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include <benchmark/benchmark.h>
#include <cstdlib>

using namespace Engine;

namespace {
// Counted per thread: MeasureFrames reads the count of the thread that steps the frames, so
// allocations made on other threads do not show.
thread_local int64_t allocations = 0;
}

// Replaces the operator for the whole program; the default new[] goes through it too.
void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
// Has to pair with the malloc above. The sized form gives the same result, since free needs no
// size.
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace {

// A hundred cards, each of twenty images and three texts, all of them on the screen.
class BusyScreen {
public:
    BusyScreen() {
        _root->Add<Canvas>();
        _root->Add<CanvasScaler>();
        auto sprites = Sprite::CutSheet(Texture::Create(Bitmap(128, 128, {200, 120, 60, 220})), 4, 4);
        for (int number = 0; number < 100; number++) {
            // Ten columns 75 apart and ten rows 160 apart: card 37 is in column 7 and row 3, at x
            // = 188 and y = -240.
            auto card = Place(_root, {number % 10 * 75.f - 337, number / 10 * 160.f - 720}, {72, 156});
            card->Add<CanvasGroup>();
            for (int part = 0; part < 20; part++) {
                // Four columns and five rows, 18 apart for a size of 16. The integer division
                // gives the row, so part 6 lands at x = 9 and y = 8.
                _images.push_back(Place(card, {part % 4 * 18.f - 27, part / 4 * 18.f - 10}, {16, 16})->Add<Image>());
                _images.back()->SetSprite(sprites[part % sprites.size()]);
            }
            for (int line = 0; line < 3; line++) {
                _texts.push_back(Place(card, {0, -30 - line * 18.f}, {72, 18})->Add<Text>());
                _texts.back()->SetFontSize(14);
                _texts.back()->SetText(Format("得分 {}", number * 37 + line));
            }
        }
    }
    // The body runs before the members are destroyed, so the shutdown comes while the screen still
    // holds its objects.
    ~BusyScreen() { frame.Shutdown(); }

    void StartTweens() {
        for (size_t number = 0; number < 500; number++) {
            // Every fourth image gets one tween of its own; the last index is 499 * 4 = 1996 of
            // 2000.
            auto image = _images[number * 4];
            auto tween = number % 4 == 0   ? Tweens::SlideY(image, 0, 1)
                         : number % 4 == 1 ? Tweens::Scale(image, 1.5f, 1)
                         : number % 4 == 2 ? Tweens::RotateZ(image, 90, 1)
                                           : Tweens::Fade(image, 0.2, 1);
            // Endless loops keep the tweens running however many iterations the benchmark library
            // asks for.
            tween.SetLoops(Tween::Forever, LoopType::Yoyo);
        }
    }

    void ChangeTexts() {
        // Takes the first line of every other card, up to index 294 of 300. The score runs on
        // between calls, so a text that showed 7 shows 57 next.
        for (size_t number = 0; number < 50; number++) _texts[number * 6]->SetText(Format("得分 {}", ++_score % 10000));
    }

    // Makes a key of each card, and lays a list over them.
    void AddControls() {
        // Comes before the view is made, while the cards are the only children of the root, so the
        // view gets no button.
        for (auto& card : _root->Children()) {
            card->Add<Button>();
            card->Add<ControlLook>();
        }
        auto view = Place(_root, {}, {600, 800});
        Place(Place(view, {}, {}), {}, {600, 80})->Add<Image>();
        view->Add<ScrollView>();
        auto list = view->Add<RecyclingList>();
        list->Init(1000, [list](int) { return list->NewCell(); });
    }

    // Flips at each call, so that every measured frame sees a change of the tree and not just the
    // first.
    void SwitchAnImage() { _images[1]->Owner()->SetActive(!_images[1]->Owner()->ActiveSelf()); }

private:
    static Ref<SceneObject> Place(Ref<SceneObject> parent, Vec2 position, Vec2 size) {
        auto object = SceneObject::Create("Part", parent);
        object->GetTransform()->SetAnchoredPosition(position);
        object->GetTransform()->SetSize(size);
        return object;
    }

    Ref<SceneObject> _root = SceneObject::Create("Canvas");
    std::vector<Ref<Image>> _images;
    std::vector<Ref<Text>> _texts;
    int _score = 0;
};

// The ten frames before the loop keep one-time work out of the result. They make the change as
// well, so that its path is warmed too.
void MeasureFrames(benchmark::State& state, const std::function<void()>& change) {
    for (int warming = 0; warming < 10; warming++) {
        change();
        frame.Step();
    }
    int64_t before = allocations;
    for (auto _ : state) {
        change();
        frame.Step();
    }
    double made = allocations - before;
    // The library divides the total by the number of iterations, which makes it allocations per
    // frame.
    state.counters["allocations"] = {made, benchmark::Counter::kAvgIterations};
}

void BusyScreen_NothingChanges(benchmark::State& state) {
    BusyScreen screen;
    MeasureFrames(state, [] {});
}
BENCHMARK(BusyScreen_NothingChanges);

void BusyScreen_NothingChangesAmongControls(benchmark::State& state) {
    BusyScreen screen;
    screen.AddControls();
    MeasureFrames(state, [] {});
}
BENCHMARK(BusyScreen_NothingChangesAmongControls);

void BusyScreen_500Tweens(benchmark::State& state) {
    BusyScreen screen;
    screen.StartTweens();
    MeasureFrames(state, [] {});
}
BENCHMARK(BusyScreen_500Tweens);

void BusyScreen_500TweensAnd50NewTexts(benchmark::State& state) {
    BusyScreen screen;
    screen.StartTweens();
    state.SetLabel("aim: 250000 ns");
    MeasureFrames(state, [&] { screen.ChangeTexts(); });
}
BENCHMARK(BusyScreen_500TweensAnd50NewTexts);

void BusyScreen_TheTreeChanges(benchmark::State& state) {
    BusyScreen screen;
    MeasureFrames(state, [&] { screen.SwitchAnImage(); });
}
BENCHMARK(BusyScreen_TheTreeChanges);

void BusyScreen_DrawnAndReadBack(benchmark::State& state) {
    BusyScreen screen;
    MeasureFrames(state, [] { benchmark::DoNotOptimize(Screen::Capture()); });
}
// Goes by wall-clock time, since time spent waiting for the read-back would not count as CPU time.
BENCHMARK(BusyScreen_DrawnAndReadBack)->UseRealTime();

} // namespace
