// Builds, uses and destroys interfaces at random, also from inside hooks, handlers and providers. All of it must
// survive, best under the sanitizers. OSTREL_CHAOS_SECONDS=60 makes it a long run, OSTREL_SEED repeats one.
#include "engine/core/EngineLog.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "engine/testing/Settings.h"
#include "engine/ui/UiTypes.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Dropdown.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/input/Input.h"
#include "engine/ui/input/PointerListener.h"
#include "engine/ui/text/InputField.h"
#include <chrono>
#include <gtest/gtest.h>
#include <random>

using namespace Engine;

namespace {

// What the steps of one round share with the hooks that fire in them: the random source, how deep
// Meddle is nested, and how many more times it may act in this step.
struct World {
    std::mt19937 random;
    int depth = 0, budget = 0;

    int Roll(int sides) { return int(random() % sides); }
    // Three times in four it looks among active objects only. Null when it finds none of the type.
    template <class T> Ref<T> Any() {
        auto all = Scenes::FindAll<T>(Roll(4) ? Search::ActiveOnly : Search::IncludeInactive);
        return all.empty() ? nullptr : all[Roll(int(all.size()))];
    }
    Vec2 AnyPoint(int limit) { return {float(Roll(limit)), float(Roll(limit))}; }
    void Grow(Ref<SceneObject> parent);
    void AddList(Ref<SceneObject> parent);
    void UseList(RecyclingList& list);
    void Touch();
    void Act();
    // What hooks, handlers and providers do: mostly nothing, at times anything.
    void Meddle();
};
// The hooks of Meddler reach the round through this. It points at a local variable of PlayRound,
// so no hook may use it once that has returned.
World* world;

struct Meddler : PointerListener {
    void Awake() override {
        for (int action = 0; action <= int(PointerAction::Deselect); ++action)
            Keep(On(PointerAction(action)).Subscribe([](const PointerEvent&) { world->Meddle(); }));
        world->Meddle();
    }
    void OnEnable() override { world->Meddle(); }
    void Update() override { world->Meddle(); }
    void OnDisable() override { world->Meddle(); }
    void OnDestroy() override { world->Meddle(); }
    void OnRectSizeChanged() override { world->Meddle(); }
    void OnParentChanged() override { world->Meddle(); }
    void OnChildrenChanged() override { world->Meddle(); }
};

void World::Grow(Ref<SceneObject> parent) {
    // Counts inactive objects too. With more than 150 transforms in the scene, growing stops until
    // some are destroyed.
    if (Scenes::FindAll<Transform>(Search::IncludeInactive).size() > 150) return;
    auto object = SceneObject::Create("object", parent);
    object->GetTransform()->SetSize(AnyPoint(150));
    object->Add(*UiTypes()[Roll(int(UiTypes().size()))].type);
    if (Roll(3) == 0) object->Add<Meddler>();
    if (Roll(5) == 0) AddList(object);
}

void World::AddList(Ref<SceneObject> parent) {
    auto view = SceneObject::Create("view", parent), content = SceneObject::Create("content", view);
    auto row = SceneObject::Create("row", content);
    view->GetTransform()->SetSize({100, 150});
    row->GetTransform()->SetSize({100, 30});
    row->Add<Button>();
    view->Add<ScrollView>()->SetContent(content->GetTransform());
    view->Add<RecyclingList>();
    if (Roll(2)) row->Add<Meddler>();
    if (Roll(2)) content->Add<Meddler>();
}

void World::UseList(RecyclingList& list) {
    if (!list.IsInitialized()) {
        // The count may be 0. The provider meddles before it makes its cell, so the list can be
        // changed or destroyed while it is being filled.
        return list.Init(Roll(30), [this, &list](int) {
            Meddle();
            auto cell = list.NewCell();
            cell->GetTransform()->SetSize({100, 10 + float(Roll(50))});
            return cell;
        });
    }
    // Indexes up to 39 can lie past the list's count, and 0 cells per line is among the values
    // tried.
    switch (Roll(6)) {
    case 0: return list.SetCount(Roll(40), Roll(2));
    case 1: return list.Refresh();
    case 2: return list.ScrollTo(Roll(40));
    case 3: return list.GlideTo(Roll(40), 0.1f);
    case 4: return list.SetCellsPerLine(Roll(4));
    default: return list.SetTemplate(list.Template());
    }
}

void World::Touch() {
    // Act sets screens of 100 to 299 units a side, so points up to 299 can also fall outside. A
    // release need not follow a press.
    Vec2 point = AnyPoint(300);
    switch (Roll(5)) {
    case 0: return Input::Feed::Press(point, Roll(2));
    case 1: return Input::Feed::Move(point, Roll(2));
    case 2: return Input::Feed::Release(point, Roll(2));
    case 3: return Input::Feed::Wheel({0, 1});
    default: return Input::Feed::Type("ab");
    }
}

void World::Act() {
    auto component = Any<Component>();
    auto object = component->Owner();
    auto other = Any<Transform>()->Owner();
    // Looks at the object and below it, inactive parts included, for the two cases that would move
    // or copy a list.
    bool scrolls = bool(object->GetInChildren<ScrollView>(Search::IncludeInactive));
    switch (Roll(18)) {
    case 0:
    case 1:
    case 2: return Grow(other);
    case 3: return object->SetActive(Roll(2));
    case 4: return component->SetEnabled(Roll(2));
    // A list that came below its own template would be copied without end.
    case 5: return scrolls ? void() : object->SetParent(other, Placement(Roll(2)));
    case 6: return object->SetSiblingIndex(Roll(4));
    case 7: return object->ChildCount() < 5 ? Destroy(object) : void();
    // Transforms are left alone, since the code here takes for granted that an object has one.
    case 8: return component.As<Transform>() ? void() : DestroyNow(component);
    case 9: return scrolls ? void() : void(Instantiate(object, other));
    case 10: return object->GetTransform()->SetSizeDelta(AnyPoint(200));
    case 11: return Canvas::UpdateAll();
    case 12: return Any<InputField>()->Focus();
    case 13: return Any<Text>()->SetText(std::to_string(Roll(100000)));
    case 14: return Any<Dropdown>()->Open();
    case 15: return Screen::SetSize(100 + Roll(200), 100 + Roll(200));
    case 16: return UseList(*Any<RecyclingList>());
    default: return Touch();
    }
}

void World::Meddle() {
    // Acts one time in four, at most five deep and 20 times a step. Without these bounds, actions
    // that fire hooks that act again could recurse without end.
    if (depth > 4 || budget <= 0 || Roll(4) != 0) return;
    --budget;
    ++depth;
    // Runs when the scope ends, also when Act throws, so a failed action does not leave the depth
    // raised.
    Subscription back([this] { --depth; });
    Act();
}

void PlayRound(unsigned seed) {
    World round{std::mt19937(seed)};
    world = &round;
    auto canvas = SceneObject::Create("Canvas");
    canvas->Add<Canvas>();
    round.AddList(canvas);
    for (int step = 0; step < 200; ++step) {
        round.budget = 20;
        // An action may have destroyed the last root; then a new canvas starts the scene again. An
        // Error ends only this step, not the round.
        Guard([&] { Scenes::Roots().empty() ? void(SceneObject::Create("Canvas")->Add<Canvas>()) : round.Act(); });
        if (step % 4 == 0) frame.Step();
    }
    // The teardown fires hooks too. With no budget left they do nothing, and it has to finish
    // while world still points at a living round.
    round.budget = 0;
    frame.Shutdown();
}

} // namespace

TEST(Chaos, TheInterfaceSurvivesIt) {
    EngineLog::SetPrinting(false);
    Subscription printAgain([] { EngineLog::SetPrinting(true); });
    auto end = std::chrono::steady_clock::now() + std::chrono::seconds(Testing::Setting("OSTREL_CHAOS_SECONDS", 0));
    // At least 20 rounds, and more until the time is up. With OSTREL_SEED=7 the first 20 use seeds
    // 7 to 26. The trace names the seed of a failed check; set as OSTREL_SEED, it is played first.
    for (int round = 0; round < 20 || std::chrono::steady_clock::now() < end; ++round) {
        int seed = Testing::Setting("OSTREL_SEED", 0) + round;
        SCOPED_TRACE(seed);
        PlayRound(seed);
    }
}
