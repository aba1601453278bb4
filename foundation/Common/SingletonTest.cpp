#include "engine/tasks/Frame.h"
#include "foundation/Common/MonoSingleton.h"
#include "foundation/Common/MonoSingletonInScene.h"
#include <gmock/gmock.h>
#include <thread>

namespace AOT {
namespace {

using testing::ElementsAre;

std::vector<std::string> calls;

struct Jukebox : Singleton<Jukebox> {
    int songs = 0;
    void OnDestroy() override;
};
struct Catalog : Singleton<Catalog> {
    void OnDestroy() override {
        calls.push_back("catalog");
        Jukebox::Instance();
    }
};
void Jukebox::OnDestroy() {
    calls.push_back("jukebox");
    Catalog::Instance();
}

struct Stagehand : MonoSingleton<Stagehand>, ISingleton {
    void Destroy() override { calls.push_back(Instance().Get() == this ? "destroy" : "destroy, no instance"); }
    void OnDestroy() override {
        MonoSingleton::OnDestroy();
        calls.push_back("hook");
    }
};
struct Table : MonoSingletonInScene<Table> {};

struct SingletonTest : testing::Test {
    SingletonTest() { calls.clear(); }

    template <class T> static Ref<T> AddInactive() {
        auto object = SceneObject::Create("Sleeping");
        object->SetActive(false);
        return object->Add<T>();
    }
};

TEST_F(SingletonTest, DestroyKeepsThePlainObject) {
    Jukebox::Instance()->songs = 3;
    Jukebox::Instance()->Destroy();
    EXPECT_EQ(Jukebox::Instance()->songs, 3);
    EXPECT_THAT(calls, ElementsAre("jukebox"));
}

TEST_F(SingletonTest, QuittingDestroysEachOnceAlthoughTheyReachEachOther) {
    Jukebox::Instance()->songs = 3;
    frame.Shutdown();
    EXPECT_THAT(calls, ElementsAre("jukebox", "catalog"));
    EXPECT_EQ(Jukebox::Instance()->songs, 0);
}

TEST_F(SingletonTest, RacingThreadsGetOneObjectWhichGoesAtTheEnd) {
    std::array<Jukebox*, 8> found{};
    {
        std::vector<std::jthread> threads;
        for (auto& place : found) threads.emplace_back([&place] { place = Jukebox::Instance(); });
    }
    EXPECT_THAT(found, testing::Each(Jukebox::Instance()));

    frame.Step();
    frame.Shutdown();
    EXPECT_THAT(calls, ElementsAre("jukebox", "catalog"));
}

TEST_F(SingletonTest, AComponentIsMadeOnFirstUseAndSurvivesSceneLoads) {
    auto first = Stagehand::Instance();
    EXPECT_EQ(first->Owner()->Name(), "[Stagehand](Singleton)");
    Scenes::Load("Other", Template("Other"), LoadMode::Single);
    EXPECT_TRUE(first);
    EXPECT_EQ(Stagehand::Instance(), first);
}

TEST_F(SingletonTest, AnInactiveComponentIsFoundButNotAsOneOfTheScene) {
    auto stagehand = AddInactive<Stagehand>();
    EXPECT_EQ(Stagehand::Instance(), stagehand);
    auto table = AddInactive<Table>();
    EXPECT_FALSE(Table::Instance());
    table->Owner()->SetActive(true);
    EXPECT_EQ(Table::Instance(), table);
}

TEST_F(SingletonTest, ASecondComponentGivesWayUnlessItOverrides) {
    auto first = Stagehand::Instance();
    auto second = SceneObject::Create("Second")->Add<Stagehand>();
    frame.Step();
    EXPECT_FALSE(second);
    EXPECT_EQ(Stagehand::Instance(), first);

    auto third = AddInactive<Stagehand>();
    Stagehand::EachField([](FieldName, bool& overrideInstance) { overrideInstance = true; }, *third);
    third->Owner()->SetActive(true);
    frame.Step();
    EXPECT_FALSE(first);
    EXPECT_EQ(Stagehand::Instance(), third);
}

TEST_F(SingletonTest, ADestroyedComponentIsReplacedOnTheNextUse) {
    Stagehand::Instance();
    MonoSingletons::Destroy<Stagehand>();
    EXPECT_THAT(calls, ElementsAre("destroy", "hook"));
    Engine::Destroy(Stagehand::Instance()->Owner());
    auto third = Stagehand::Instance();
    frame.Step();
    EXPECT_TRUE(third);
    EXPECT_EQ(Stagehand::Instance(), third);
}

TEST_F(SingletonTest, QuittingDestroysComponentsAndMakesNoNewOnes) {
    Stagehand::Instance();
    auto late = frame.At(Stage::Reset).Subscribe([] { EXPECT_FALSE(Stagehand::Instance()); });
    frame.Shutdown();
    EXPECT_THAT(calls, ElementsAre("destroy", "hook"));
}

} // namespace
} // namespace AOT
