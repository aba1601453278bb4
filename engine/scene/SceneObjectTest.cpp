/*
 * Tests hook order, destruction, copying, look-ups, scene loading and transforms by driving the
 * engine with frame.Step(). Each Probe appends its hooks to the shared string `calls`, and
 * TakeCalls empties it, so an expectation covers only what happened since the last one. Through
 * `also` a test acts from inside a hook, which is where the tree is most likely to change under a
 * running walk.
 */
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/Wait.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;

namespace {

std::string calls;
std::string TakeCalls() { return std::exchange(calls, ""); }

struct INamed {
    virtual ~INamed() = default;
};

struct Probe : Component, INamed {
    std::function<void(std::string_view hook)> also;

    void Note(std::string_view hook) {
        calls += Owner()->Name() + "." + std::string(hook) + " ";
        if (also) also(hook);
    }
    void Awake() override { Note("Awake"); }
    void OnEnable() override { Note("Enable"); }
    void Start() override { Note("Start"); }
    void Update() override { Note("Update"); }
    void LateUpdate() override { Note("Late"); }
    void OnDisable() override { Note("Disable"); }
    void OnDestroy() override { Note("Destroy"); }

    // Suspends once, so a test can destroy the component before Owner() is reached.
    Task<std::string> NameNextFrame() {
        co_await Wait::NextFrame();
        co_return Owner()->Name();
    }
};

struct Links : Component {
    struct Row {
        Ref<INamed> named;
        FIELDS(named)
    };
    Ref<SceneObject> inside, outside;
    std::vector<Row> rows;
    int number = 0, notListed = 0, numberAtAwake = 0;
    // notListed and numberAtAwake are left out, so a copy starts with their defaults.
    // numberAtAwake then shows whether `number` was filled before Awake.
    FIELDS(inside, outside, rows, number)

    void Awake() override { numberAtAwake = number; }
};

struct Sizes : Component {
    std::vector<float> widths;
    void OnRectSizeChanged() override { widths.push_back(GetTransform()->Size().x); }
};

struct SceneObjects : testing::Test {
    void SetUp() override { calls.clear(); }

    static Ref<Probe> Probed(std::string name, Ref<SceneObject> parent = {}) {
        return SceneObject::Create(name, parent)->Add<Probe>();
    }
};

} // namespace

TEST_F(SceneObjects, HooksRunInsideTheActivatingCallAndChildrenFollow) {
    auto root = SceneObject::Create("a");
    root->SetActive(false);
    root->Add<Probe>();
    auto child = Probed("b", root);
    frame.Step();
    EXPECT_EQ(TakeCalls(), "");
    root->SetActive(true);
    EXPECT_EQ(TakeCalls(), "a.Awake a.Enable b.Awake b.Enable ");
    // Each stage runs for both objects before the next begins: Start, then Update, then
    // LateUpdate.
    frame.Step();
    EXPECT_EQ(TakeCalls(), "a.Start b.Start a.Update b.Update a.Late b.Late ");
    // With b's component disabled, switching the root off and on touches only a. Start does not
    // run a second time.
    child->SetEnabled(false);
    root->SetActive(false);
    root->SetActive(true);
    frame.Step();
    EXPECT_EQ(TakeCalls(), "b.Disable a.Disable a.Enable a.Update a.Late ");
}

TEST_F(SceneObjects, AnObjectMaySwitchItselfOffInItsAwake) {
    auto object = SceneObject::Create("a");
    object->SetActive(false);
    // Awake switches the object off while the outer SetActive(true) is still running, so OnEnable
    // must not follow.
    object->Add<Probe>()->also = [&](auto hook) { object->SetActive(hook != "Awake"); };
    object->SetActive(true);
    EXPECT_EQ(TakeCalls(), "a.Awake ");
    object->Get<Probe>()->also = nullptr;
    // Awake has had its one run, so only OnEnable is left.
    object->SetActive(true);
    EXPECT_EQ(TakeCalls(), "a.Enable ");
}

TEST_F(SceneObjects, ADestroyedObjectIsAbsentAtOnceAndUnreachableAfterItsHooks) {
    auto root = SceneObject::Create("root");
    auto probe = Probed("a", root);
    auto token = probe->Token();
    TakeCalls();
    Destroy(probe->Owner());
    // The repeated call must not bring a second round of hooks. Until the frame's end the probe
    // tests false, yet its owner and name can still be read.
    Destroy(probe->Owner());
    EXPECT_FALSE(probe);
    EXPECT_EQ(probe->Owner()->Name(), "a");
    EXPECT_EQ(root->ChildCount(), 0);
    EXPECT_FALSE(root->Find("a") || root->GetInChildren<INamed>(Search::IncludeInactive) || token.IsCancelled());

    frame.Step();
    EXPECT_EQ(TakeCalls(), "a.Disable a.Destroy ");
    EXPECT_TRUE(token.IsCancelled());
    // A new probe is made first, so the stale reference has to raise an error rather than reach
    // the newcomer.
    Probed("takes its slot");
    EXPECT_THROW(probe->Owner(), MissingReference);
}

TEST_F(SceneObjects, ACoroutineThatOutlivesItsComponentFailsWithAnOrdinaryError) {
    auto probe = Probed("a");
    auto task = probe->NameNextFrame();
    auto object = probe->Owner();
    DestroyNow(object);
    // Resumes the coroutine after its component has left. Owner() then raises MissingReference,
    // which the task keeps until Result() is called.
    frame.Step();
    EXPECT_THROW(task.Result(), MissingReference);
    // A parent that was destroyed is an error, unlike an absent one, which would make a root.
    EXPECT_THROW(SceneObject::Create("orphan", object), MissingReference);
}

TEST_F(SceneObjects, TearDownSurvivesHooksThatFailOrEditTheTree) {
    Testing::LogCapture log;
    auto parent = Probed("parent"), child = Probed("child", parent->Owner()), stranger = Probed("stranger");
    // From its own OnDestroy the child takes in a stranger, destroys its parent and then fails,
    // all while its tear-down is still running.
    child->also = [&](auto hook) {
        if (hook != "Destroy") return;
        stranger->Owner()->SetParent(child->Owner());
        DestroyNow(parent->Owner());
        throw Error("broken");
    };
    TakeCalls();
    DestroyNow(child->Owner());
    // The stranger is disabled as soon as it moves below the inactive child. The nested tear-down
    // of the parent then covers all three, and the child's own hooks are not repeated.
    EXPECT_EQ(TakeCalls(),
              "child.Disable child.Destroy stranger.Disable parent.Disable parent.Destroy stranger.Destroy ");
    EXPECT_THAT(log.Errors(), ElementsAre("Error: broken"));
    EXPECT_THAT(Scenes::Roots(), ElementsAre());
}

TEST_F(SceneObjects, AComponentMayDestroyItselfInItsUpdate) {
    auto first = Probed("a");
    Probed("b");
    auto object = first->Owner();
    frame.Step();
    first->also = [&](auto hook) {
        // Destroys the component in the middle of the update walk: b must still get its Update,
        // and a gets no LateUpdate.
        if (hook == "Update") DestroyNow(first);
    };
    TakeCalls();
    frame.Step();
    EXPECT_EQ(TakeCalls(), "a.Update a.Disable a.Destroy b.Update b.Late ");
    EXPECT_TRUE(object && !object->Get<Probe>());
}

TEST_F(SceneObjects, ACopyPointsIntoItselfBeforeItWakes) {
    // Nothing in a template is active in the scene, so building it runs no hooks.
    Template original("original");
    auto links = original.Root()->Add<Links>();
    auto probe = Probed("child", original.Root());
    links->rows.push_back({probe});
    links->inside = probe->Owner();
    links->outside = SceneObject::Create("outside");
    links->number = links->notListed = 7;
    probe->GetTransform()->SetSizeDelta({10, 20});
    EXPECT_EQ(TakeCalls(), "");

    // Copying a component copies its whole object with the children, and returns the counterpart
    // of that component.
    auto copy = Instantiate(links, links->outside);
    EXPECT_EQ(TakeCalls(), "child.Awake child.Enable ");
    EXPECT_EQ(copy->inside->Path(), "outside/original/child");
    // The reference sits in a record inside a list and is typed as an interface, so repointing has
    // to go through all three.
    EXPECT_EQ(copy->rows[0].named.As<Probe>()->Owner(), copy->inside);
    // This target lies outside the copied tree and therefore stays the same.
    EXPECT_EQ(copy->outside, links->outside);
    EXPECT_EQ(copy->inside->GetTransform()->Size(), (Vec2{10, 20}));
    EXPECT_EQ(copy->numberAtAwake, 7);
    EXPECT_EQ(copy->notListed, 0);
}

TEST_F(SceneObjects, LookUpsFindInterfacesInTreeOrderAndMindActivity) {
    auto root = SceneObject::Create("root");
    auto a = Probed("a", root), deep = Probed("deep", a->Owner()), b = Probed("b", root);
    // The order becomes b, a; deep follows a because the walk is depth first.
    b->Owner()->SetAsFirstSibling();
    EXPECT_THAT(root->GetAllInChildren<Probe>(), ElementsAre(b, a, deep));
    // Takes deep out of the active look-ups as well, though deep itself stays switched on.
    a->Owner()->SetActive(false);
    EXPECT_THAT(Scenes::FindAll<Probe>(), ElementsAre(b));
    EXPECT_EQ(root->GetAllInChildren<INamed>(Search::IncludeInactive).size(), 3u);
    EXPECT_FALSE(deep->Owner()->GetInParents<INamed>() || Scenes::FindObject("deep"));
    EXPECT_EQ(root->Find("a/deep")->Get(typeid(INamed)).As<Probe>(), deep);
    // deep lies below root, so this would close a loop.
    EXPECT_THROW(root->SetParent(deep->Owner()), Error);
}

TEST_F(SceneObjects, LoadingASceneReplacesAllThatDoesNotSurvive) {
    Template lobby("lobby"), overlay("overlay");
    Probed("camera", lobby.Root());
    SceneObject::Create("banner", overlay.Root());
    auto stray = SceneObject::Create("stray"), kept = SceneObject::Create("kept");
    kept->SurviveSceneLoads();

    Scenes::Load("Lobby", lobby, LoadMode::Single);
    Scenes::Load("Overlay", overlay, LoadMode::Additive);
    // The name is already loaded, so this adds nothing. The four roots are kept, camera, banner
    // and made.
    Scenes::Load("Overlay", overlay, LoadMode::Additive);
    auto madeByCode = SceneObject::Create("made");
    EXPECT_FALSE(stray);
    EXPECT_EQ(Scenes::Roots().size(), 4u);

    // Lobby was loaded first and is therefore the active scene, which is where "made" went;
    // unloading it takes that object too.
    Scenes::Unload("Lobby");
    EXPECT_EQ(TakeCalls(), "camera.Awake camera.Enable camera.Disable camera.Destroy ");
    EXPECT_THAT(Scenes::Roots(), ElementsAre(kept, Scenes::FindObject("banner")));
    EXPECT_FALSE(madeByCode || Scenes::IsLoaded("Lobby"));
}

TEST(Transform, AnchorsFollowTheParentsRectangle) {
    auto parent = SceneObject::Create("parent")->GetTransform();
    auto bar = SceneObject::Create("bar", parent->Owner())->GetTransform();
    parent->SetSize({200, 100});
    parent->SetPivot({0, 0});
    bar->SetAnchors({0, 1}, {1, 1});
    bar->SetOffsets({10, -30}, {-20, 0});
    // The parent spans (0, 0) to (200, 100) and the bar is anchored to its top edge: x runs from 0
    // + 10 to 200 - 20, y from 100 - 30 to 100.
    EXPECT_EQ(bar->WorldCorners()[0], (Vec3{10, 70}));
    auto sizes = bar->Owner()->Add<Sizes>();
    auto version = bar->Version();

    parent->SetSize({400, 100});
    // Changes only the parent's height. The bar moves up but stays 370 by 30 (400 - 10 - 20 wide),
    // so its width is reported once.
    parent->SetSize({400, 300});
    EXPECT_EQ(bar->WorldCorners()[2], (Vec3{380, 300}));
    EXPECT_NE(bar->Version(), version);
    EXPECT_THAT(sizes->widths, ElementsAre(370));
}

TEST(Transform, ReparentingKeepsTheWorldPoseWhenAsked) {
    auto parent = SceneObject::Create("parent")->GetTransform(), child = SceneObject::Create("child")->GetTransform();
    parent->SetLocalPosition({100, 0});
    parent->SetLocalEulerAngles({0, 0, 90});
    parent->SetLocalScale(Vec3::All(2));
    child->SetLocalPosition({100, 50});
    // The child is (0, 50) away from the parent in the world. Turned back by 90 degrees and halved
    // for the scale, that is (25, 0); its own angle becomes 0 - 90, read as 270.
    child->Owner()->SetParent(parent->Owner(), Placement::KeepWorld);
    EXPECT_LT((child->LocalPosition() - Vec3{25, 0}).Length(), 1e-4);
    EXPECT_LT((child->ToWorld({1, 0}) - Vec3{101, 50}).Length(), 1e-4);
    EXPECT_NEAR(child->LocalEulerAngles().z, 270, 1e-3);
}
