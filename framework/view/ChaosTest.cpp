// Opens, cancels and destroys at random, also from inside hooks and resumed code, and checks that nothing is left.
// OSTREL_CHAOS_SECONDS=60 makes it a long run, OSTREL_SEED repeats one.
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Property.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"
#include "engine/testing/Memory.h"
#include "engine/testing/Settings.h"
#include "engine/testing/Stepping.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/Contexts.h"
#include "framework/view/BaseScene.h"
#include <chrono>
#include <gtest/gtest.h>
#include <random>

using namespace Orbel::Kit::View;

namespace {

// One round's pools of shared things. They are small, so random picks soon meet the same entry
// again, such as an object that is destroyed while another action uses it as a parent.
struct World {
    std::mt19937 random;
    std::array<CancellationSource, 4> sources;
    std::array<TaskSource<>, 4> signals;
    std::array<Ref<SceneObject>, 8> objects;
    std::array<Subscription, 8> subscriptions;
    Property<int> number{0};
    // depth counts the Meddle calls on the stack. budget is how many more actions or errors hooks
    // may cause before PlayRound refills it.
    int depth = 0, budget = 0;

    // Gives 0 to sides - 1, so sides must be above zero and Any needs a pool that is not empty.
    int Roll(int sides) { return int(random() % sides); }
    auto& Any(auto& all) { return all[Roll(int(all.size()))]; }
    Task<> AnyWait(CancellationToken token);
    void Act();
    // What hooks and resumed code do: mostly nothing, at times anything, at times fail.
    void Meddle();
};
// Points at the World on PlayRound's stack, so whatever can run a hook has to end before PlayRound
// returns.
World* world;
// Raised and lowered by Screen and so by Cover, but not by Top.
int livingMediators = 0;

struct Meddler : Component {
    void Awake() override { world->Meddle(); }
    void OnEnable() override { Forget(Live(Token())); }
    void Update() override { world->Meddle(); }
    void OnDisable() override { world->Meddle(); }
    void OnDestroy() override { world->Meddle(); }
    Task<> Live(CancellationToken token) {
        co_await Quiet(world->AnyWait(token));
        world->Meddle();
        Owner()->SetName("touched");
    }
};

struct Game : BaseContext {};

struct Errand : BaseCommandAsync<> {
    Task<> ExecuteCore() override {
        co_await world->AnyWait(Token());
        world->Meddle();
    }
};
struct UniqueErrand : Errand, IUniqueCommand {};

struct Screen : BaseMediator {
    void OnLoaded() override {
        // Counted first, because the Meddle below can throw and OnDestroy would then lower a count
        // that was not raised.
        ++livingMediators;
        // Through this, number.Set in Act runs Meddle from inside the property's notification.
        Keep(world->number.SubscribeChanges([](int) { world->Meddle(); }));
        Forget(Live(Token()));
        world->Meddle();
    }
    void OnEnable() override { world->Meddle(); }
    void OnDisable() override { world->Meddle(); }
    void OnDestroy() override {
        --livingMediators;
        world->Meddle();
    }
    Task<> Live(CancellationToken token) {
        co_await Contexts::GetCommand<Game, Errand>(token)->Execute();
        ViewObject()->Add<Meddler>();
    }
};
struct Cover : Screen {};
struct Top : BaseMediator {
    void OnVisibleChanged(bool) override {}
};

Task<> World::AnyWait(CancellationToken token) {
    // The wait ends with its owner's token or with one of the shared sources, which Act renews at
    // random.
    auto linked = CancellationSource::Linked({token, Any(sources).Token()}).Token();
    switch (Roll(5)) {
    case 0: return Wait::Seconds(0.05, linked);
    case 1: return Wait::EndOfFrame(linked);
    case 2: return Wait::Until([this] { return Roll(3) == 0; }, linked);
    // The three frames bound the wait, as the picked signal may never be completed.
    case 3: return Wait::All({Wait::NextFrame(linked), Wait::Any({Any(signals).Task(), Wait::Frames(3)})});
    default: return Attach(Any(signals).Task(), linked);
    }
}

// Does one of 22 things. An error goes to the caller, which is PlayRound's Guard or whatever ran
// the hook.
void World::Act() {
    // A reference, so cases 0 and 6 fill the slot itself; other is a copy and stays the same when
    // a nested action overwrites its slot.
    auto& object = Any(objects);
    auto other = Any(objects);
    // These hold their mediators for the whole action, even if a nested hook removes them. Each is
    // empty while its class has none recorded.
    Held<BaseMediator> screens[] = {ViewHelper::GetMediator<Top>(), ViewHelper::GetMediator<Screen>(),
                                    ViewHelper::GetMediator<Cover>()};
    auto screen = screens[Roll(3)];
    switch (Roll(22)) {
    case 0: object = SceneObject::Create("object", other.Get()); return;
    case 1: object->Add<Meddler>(); return;
    case 2: return object->SetActive(Roll(2));
    case 3: return object->SetParent(other.Get());
    case 4: return Destroy(object);
    case 5: return DestroyNow(Roll(2) ? Ref<Object>(object) : Ref<Object>(object->Get<Meddler>()));
    case 6: object = Instantiate(other, {}); return;
    case 7: Any(sources).Renew(); return;
    // The signal leaves its slot before it is completed, so code resumed by Complete finds a fresh
    // one there.
    case 8: std::exchange(Any(signals), {}).Complete(); return;
    case 9: Any(signals) = {}; return;
    case 10: return number.Set(Roll(3));
    case 11: Any(subscriptions) = Timer::Every(0.02, [this] { Meddle(); }); return;
    case 12: Any(subscriptions) = Any(sources).Token().Register([this] { Meddle(); }); return;
    case 13: return Forget(Contexts::GetCommand<Game, UniqueErrand>()->Execute());
    case 14: Contexts::Restart<Game>(); return;
    case 15: ViewHelper::LoadSubView<Screen>(screen, {bool(Roll(2)), Roll(4) > 0, Any(sources).Token()}); return;
    case 16: ViewHelper::LoadSubView<Cover>(screen, {.bAsync = Roll(2) > 0}); return;
    // 1 + Roll(2) is 1 or 2, so the Top at index 0 is not picked.
    case 17: return ViewHelper::Remove(screens[1 + Roll(2)], Roll(2));
    case 18: return screen->SetVisible(Roll(2));
    case 19: return Roll(4) ? ViewHelper::RemoveAllSubView(screen, Roll(2)) : DestroyNow(screen->ViewObject());
    case 20: ViewHelper::ConnectMediator<Screen>(screen, object->GetOrAdd<BaseView>(), Roll(2), Roll(4)); return;
    default:
        if (!screens[0]) SceneObject::Create("scene")->Add<BaseScene<Top>>();
    }
}

void World::Meddle() {
    // Two calls in three do nothing, so of 30 calls about 20 return here, 9 act and 1 throws.
    // Depths 0 to 4 pass, which allows five nested actions.
    if (depth > 4 || budget <= 0 || Roll(3) != 0) return;
    --budget;
    if (Roll(10) == 0) throw Error("meddled");
    ++depth;
    // Ends with the scope, also when Act throws; otherwise depth would creep up until Meddle did
    // nothing more.
    Subscription back([this] { --depth; });
    Act();
}

void PlayRound(unsigned seed) {
    World round{std::mt19937(seed)};
    world = &round;
    Testing::MemoryPackage("Common").Add("Screen", std::make_shared<Template>("Screen")).MakeDefault();
    Contexts::Restart<Game>();
    for (int step = 0; step < 400; ++step) {
        // Refilled for each step, so one chain of hooks setting off hooks ends after at most 30
        // actions and errors.
        round.budget = 30;
        Guard([&] { round.Act(); });
        // 400 steps make 100 frames, so several actions fall between two frames.
        if (step % 4 == 0) frame.Step();
    }
    // Comes first: clearing the pools and shutting down still run hooks, and with no budget these
    // cannot make anything new.
    round.budget = 0;
    round.subscriptions = {};
    round.signals = {};
    frame.Shutdown();
}

} // namespace

TEST(Chaos, NothingLeaksOrIsLeftWaiting) {
    static const TypeList types{Declare<Screen>(ViewInfoAttribute{"Screen"}),
                                Declare<Cover>(ViewInfoAttribute{"Screen", nullptr, true})};
    TypeRegistry::Add(types);
    EngineLog::SetPrinting(false);
    // Runs on leaving the test, also when an ASSERT returns early.
    Subscription printAgain([] { EngineLog::SetPrinting(true); });

    constexpr int WarmUpRounds = 20, LeastRounds = 100;
    // Room for lists that have grown to a later round's peak; one lost object a round would pass it.
    constexpr size_t Slack = 16 * 1024;
    // With the default of 0 the end has passed at once and LeastRounds alone decides.
    auto end = std::chrono::steady_clock::now() + std::chrono::seconds(Testing::Setting("OSTREL_CHAOS_SECONDS", 0));
    size_t memory = 0;
    for (int round = 0; round < LeastRounds || std::chrono::steady_clock::now() < end; ++round) {
        // If seed 137 is reported, OSTREL_SEED=137 plays it as the first round.
        int seed = Testing::Setting("OSTREL_SEED", 0) + round;
        PlayRound(seed);
        ASSERT_EQ(RunningCoroutines(), 0) << "seed " << seed;
        ASSERT_EQ(livingMediators, 0) << "seed " << seed;
        // Taken after rounds 0 to 20, when what is allocated just once is there. Over the 79
        // rounds left, Slack allows about 207 bytes a round.
        if (round == WarmUpRounds) memory = Testing::AllocatedBytes();
    }
    EXPECT_LE(Testing::AllocatedBytes(), memory + Slack);
}
