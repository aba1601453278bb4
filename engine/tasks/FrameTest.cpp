/*
 * Checks the frame's order of work and how waits, timers, posted work, background jobs and
 * shutdown behave on it. The tests step the global frame by hand with chosen times, so the results
 * follow from the steps and not from the wall clock. Subscriptions and tasks are made first, then
 * frames are stepped, then the outcome is compared.
 */
#include "engine/tasks/Background.h"
#include "engine/tasks/MainThread.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>
#include <thread>

using namespace Engine;
using namespace Engine::Testing;
using testing::ElementsAre;

static Task<> Then(Task<> wait, std::function<void()> next) {
    co_await wait;
    next();
}

TEST(Frame, DoesItsWorkInOrder) {
    std::string order;
    auto note = [&](const char* word) { return [&order, word] { order += word; }; };
    Subscriptions stages;
    // Subscribed out of order on purpose, so that the result can come only from the order in which
    // the frame runs its stages.
    for (auto [stage, word] : {std::pair(Stage::Draw, "draw "),
                               {Stage::Destroy, "destroy "},
                               {Stage::Input, "input "},
                               {Stage::LateUpdate, "late "},
                               {Stage::Update, "update "}})
        stages += frame.At(stage).Subscribe(note(word));
    Forget(Then(Wait::EndOfFrame(), note("end")));
    MainThread::Post(note("posted "));
    Forget(Then(Wait::NextFrame(), note("wait ")));
    frame.Defer(note("deferred "));
    Forget(Then(Wait::FixedStep(), note("fixed ")));
    // Equals FixedDeltaTime, so the fixed step comes due in this frame.
    frame.Step(0.02);
    EXPECT_EQ(order, "input fixed deferred wait update late posted destroy draw end");
}

TEST(Frame, WorkAddedToAStepWhileItRunsWaitsForTheNextFrame) {
    int ran = 0;
    frame.Defer([&] {
        frame.Defer([&] { ++ran; });
        Forget(Then(Wait::Seconds(0), [&] { ++ran; }));
    });
    MainThread::Post([&] { MainThread::Post([&] { ++ran; }); });
    frame.Step();
    EXPECT_EQ(ran, 0);
    frame.Step();
    // One each from the nested deferral, the wait of zero seconds and the nested post.
    EXPECT_EQ(ran, 3);
}

TEST(Wait, AConditionThatHoldsAlreadyStillCostsAStep) {
    auto wait = Wait::Until([] { return true; });
    EXPECT_FALSE(wait.Finished());
    frame.Step();
    EXPECT_TRUE(wait.Succeeded());
}

TEST(Wait, CancellationIsSeenAtTheNextCheckAndBeforeTheCondition) {
    CancellationSource source;
    auto wait = Wait::Until([] { return true; }, source.Token());
    auto broken = Wait::Until([]() -> bool { throw Error("broken"); });
    source.Cancel();
    EXPECT_FALSE(wait.Finished());
    // A token that is cancelled beforehand ends a new wait at once, unlike the wait above, which
    // needs a check.
    EXPECT_EQ(Wait::NextFrame(source.Token()).Status(), TaskStatus::Cancelled);
    frame.Step();
    EXPECT_EQ(wait.Status(), TaskStatus::Cancelled);
    EXPECT_THROW(broken.Result(), Error);
}

TEST(Wait, NextFrameEndsInALaterFrameEvenWhenBegunBeforeTheTaskStep) {
    Task<> wait;
    auto input = frame.At(Stage::Input).Subscribe([&] {
        // Begins the wait once, in the first frame's input stage, which comes before that frame's
        // task step.
        if (!wait) wait = Wait::NextFrame();
    });
    frame.Step();
    EXPECT_FALSE(wait.Finished());
    frame.Step();
    EXPECT_TRUE(wait.Succeeded());
}

TEST(Wait, OnlyRealTimeGoesOnAtTimeScaleZero) {
    auto scaled = Wait::Seconds(0.3f), real = Wait::RealSeconds(0.3f), fixed = Wait::FixedStep();
    frame.SetTimeScale(0);
    // Adds 0.3 real seconds but no scaled time, so no fixed step comes due either.
    for (int i = 0; i < 3; ++i) frame.Step(0.1);
    EXPECT_TRUE(real.Finished());
    EXPECT_FALSE(scaled.Finished() || fixed.Finished());
    frame.SetTimeScale(2);
    // At scale 2 this adds 0.3 scaled seconds.
    frame.Step(0.15);
    EXPECT_TRUE(scaled.Finished() && fixed.Finished());
}

TEST(Timer, KeepsItsBeatDropsMissedTicksAndMayEndItself) {
    int ticks = 0, once = 0;
    Subscription every = Timer::Every(0.25, [&] {
        if (++ticks == 6) every.Dispose();
    });
    auto after = Timer::After(0.1, [&] { ++once; });
    Timer::After(0.1, [&] { ++once; }).Dispose();
    for (int i = 0; i < 10; ++i) frame.Step(0.1);
    // One second at a beat of 0.25 gives four ticks.
    EXPECT_EQ(ticks, 4);
    frame.Step(10);
    frame.Step(0.01);
    // The stall of 10 seconds gives a single tick, and the short frame after it adds none for
    // those missed.
    EXPECT_EQ(ticks, 5);
    StepSeconds(2);
    // Two seconds would have room for more ticks, but the sixth disposes its own subscription.
    EXPECT_EQ(ticks, 6);
    EXPECT_EQ(once, 1);
}

TEST(MainThread, WorkFromAnotherThreadRunsAndIsLetGoOnTheMainOne) {
    std::vector<bool> onMain;
    std::thread([&] {
        // The deleter notes the thread on which the captured value is let go.
        std::shared_ptr<void> captured(nullptr, [&](void*) { onMain.push_back(MainThread::IsCurrent()); });
        MainThread::Run([&, captured = std::move(captured)] { onMain.push_back(MainThread::IsCurrent()); });
    }).join();
    EXPECT_THAT(onMain, ElementsAre());
    frame.Step();
    // The first entry comes from the run, the second from the release of the capture.
    EXPECT_THAT(onMain, ElementsAre(true, true));
}

TEST(Background, HandsBackTheResultOrTheError) {
    // The work answers whether it runs on the main thread, so false shows that it ran on a worker.
    EXPECT_FALSE(Await(RunInBackground([] { return MainThread::IsCurrent(); })));
    EXPECT_THROW(Await(RunInBackground([] { throw Error("broken"); })), Error);
}

TEST(Frame, ShutdownEndsEveryWaitAlsoThoseBegunMeanwhile) {
    std::vector<AnyTask> tasks{Wait::Seconds(100), Wait::EndOfFrame(), Wait::UntilCancelled({})};
    // Swallows the first cancellation and then waits again, so a new wait begins during the
    // shutdown.
    tasks.push_back([](this auto) -> Task<> {
        co_await Quiet(Wait::NextFrame());
        co_await Wait::NextFrame();
    }());
    // More jobs than the four workers, so some may still be queued. Even a job that has run ends
    // as cancelled, as its posted ending is dropped.
    for (int i = 0; i < 20; ++i) tasks.push_back(RunInBackground([] {}));
    frame.Shutdown();
    for (auto& task : tasks) EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
    EXPECT_FALSE(OutsideWork::Any());
    // The frame can be stepped again after a shutdown.
    Await(Wait::NextFrame());
}
