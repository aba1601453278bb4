/*
 * Puts the scheduler before a pretended host: each attempt adds an open TaskSource to `sent`,
 * which the test answers by hand, so the size of `sent` counts the attempts. Changes of state or
 * page take effect at once, while a held request goes on only when a frame is stepped. After the
 * single cases, a storm of random events checks that every request ends exactly once, with its
 * last attempt's answer or, if abandoned, as cancelled.
 */
#include "kit/scheduler/AndroidRequestSchedulerService.h"
#include "engine/io/Random.h"
#include "engine/tasks/TaskSource.h"
#include "engine/testing/Settings.h"
#include "engine/testing/Stepping.h"
#include "framework/mvs/Contexts.h"
#include <algorithm>
#include <deque>
#include <gtest/gtest.h>

namespace Kesto::Kit::AndroidRequestScheduler {
namespace {

using Engine::Testing::StepFrames;

struct Launcher : BaseContext {};

struct Scheduler : testing::Test {
    Property<EOstrelState> state{EOstrelState::Initialized};
    Property<bool> page;
    Held<Launcher> context = Contexts::Start<Launcher>(true);
    Held<AndroidRequestSchedulerService> scheduler = std::make_shared<AndroidRequestSchedulerService>();
    std::deque<TaskSource<int>> sent;

    Scheduler() {
        scheduler->Register(state, page);
        context->AddService(scheduler);
    }
    // Runs before the members are destroyed, so the frame shuts down while the scheduler and the
    // properties still exist.
    ~Scheduler() override { frame.Shutdown(); }

    Task<int> Request(CancellationToken token = {}) {
        return scheduler->ScheduleRequest(AndroidRequest<int>{"/a", [this] { return sent.emplace_back().Task(); }},
                                          token);
    }
};

TEST_F(Scheduler, HoldsARequestOnlyWhileAStartedGameHasNoPage) {
    auto idle = Request();
    sent.at(0).Complete(1);
    EXPECT_EQ(idle.Result(), 1);

    state.Set(EOstrelState::StartGame);
    auto held = Request();
    StepFrames(3);
    page.Set(true);
    // The page is there, but the held request is sent only in the next step.
    EXPECT_EQ(sent.size(), 1u);
    StepFrames(1);
    // A failure is not a cut-off, so it reaches the caller and nothing is sent again.
    sent.at(1).Fail(Error("refused"));
    EXPECT_THROW(held.Result(), Error);
}

TEST_F(Scheduler, SendsAgainAfterEachFallBackAndDropsTheOldAnswers) {
    auto request = Request();
    state.Set(EOstrelState::StartGame);
    // The start of the game has cut off the first attempt. The page then comes and a second is
    // sent, goes and cuts that off, and comes again for the third.
    for (bool created : {true, false, true}) {
        page.Set(created);
        StepFrames(1);
    }
    ASSERT_EQ(sent.size(), 3u);
    // Late answers to the two attempts that were cut off; neither may end the request.
    sent[0].Complete(0);
    sent[1].Complete(1);
    EXPECT_FALSE(request.Finished());
    sent[2].Complete(2);
    EXPECT_EQ(request.Result(), 2);
}

TEST_F(Scheduler, APageThatFlapsBetweenTwoFramesDoesNotCancelAHeldRequest) {
    state.Set(EOstrelState::StartGame);
    auto request = Request();
    // The page is lost in between, but no attempt is running yet, so there is nothing to cut off
    // and one request is sent.
    for (bool created : {true, false, true}) page.Set(created);
    StepFrames(1);
    sent.at(0).Complete(7);
    EXPECT_EQ(request.Result(), 7);
}

TEST_F(Scheduler, TheCallersTokenAndTheGamesEndCancelForGood) {
    CancellationSource caller;
    std::function<void()> endings[] = {[&] { caller.Cancel(); }, [&] { state.Set(EOstrelState::CloseGame); },
                                       [&] { context->Destroy(); }};
    for (auto& end : endings) {
        auto token = caller.Renew();
        state.Set(EOstrelState::Initialized);
        auto running = Request(token);
        end();
        EXPECT_EQ(running.Status(), TaskStatus::Cancelled);

        // The last of the endings destroys the context, so it has to be started, and the
        // properties followed again, before a request can be held.
        context->Start();
        scheduler->Register(state, page);
        state.Set(EOstrelState::StartGame);
        auto held = Request(caller.Renew());
        end();
        StepFrames(1);
        EXPECT_EQ(held.Status(), TaskStatus::Cancelled);
    }
    // One attempt for each ending: the running requests were sent, the held ones were not.
    EXPECT_EQ(sent.size(), std::size(endings));
    EXPECT_THROW(Request().Result(), Error);
}

TEST_F(Scheduler, ARequestsOwnCancellationReachesTheCallerUnchanged) {
    struct Handled : CancelledError {};
    auto request = Request();
    // Counts as a cancellation, but the page is not lost, so there is no second attempt and the
    // caller gets this very type.
    sent.at(0).Fail(Handled());
    EXPECT_THROW(request.Result(), Handled);
}

TEST_F(Scheduler, BetweenTwoGamesEachChangeOfThePageCancelsWhatRuns) {
    state.Set(EOstrelState::CloseGame);
    auto request = Request();
    EXPECT_FALSE(request.Finished());
    // While the state is CloseGame, each update renews the source for closed games, even one
    // caused by the page.
    page.Set(true);
    EXPECT_EQ(request.Status(), TaskStatus::Cancelled);
}

// Pages come and go, games close and callers give up, also from inside a request's own start and end.
struct SchedulerStorm : Scheduler {
    struct Caller {
        CancellationSource source;
        // The first two are copies of the storm's counters, taken when the caller asks and when
        // its latest attempt starts. A difference later shows that something happened in between.
        int closesBefore = 0, pageChangesBefore = 0, endings = 0;
        // Index into `sent`.
        int lastAttempt = -1;
    };

    // The seed is a setting, so a run can be repeated with the same choices.
    Random random{uint64_t(Engine::Testing::Setting("OSTREL_SEED", 1))};
    // A deque, because the running requests keep pointers to their callers, and adding at the end
    // does not move the earlier ones.
    std::deque<Caller> callers;
    int closes = 0, pageChanges = 0, answered = 0;
    Subscription counting = page.SubscribeChanges([this](bool) { ++pageChanges; });

    bool Abandoned(const Caller& caller) const { return caller.source.IsCancelled() || caller.closesBefore != closes; }

    Task<int> Send(Caller& caller) {
        EXPECT_TRUE(page.Value());
        EXPECT_FALSE(Abandoned(caller) || caller.endings);
        caller.lastAttempt = sent.size();
        caller.pageChangesBefore = pageChanges;
        auto answer = sent.emplace_back().Task();
        if (random.Chance(0.1)) sent.back().Complete(caller.lastAttempt);
        // The page goes before the attempt has even been returned. Schedule still notices, because
        // it takes the page's token before it starts the attempt.
        if (random.Chance(0.01)) page.Set(false);
        return answer;
    }

    static Task<> Ask(SchedulerStorm* storm, Caller* caller) {
        AndroidRequest<int> request{"/a", [=] { return storm->Send(*caller); }};
        auto outcome = co_await Quiet(storm->scheduler->ScheduleRequest(request, caller->source.Token()));
        storm->End(*caller, outcome.Cancelled, outcome.Value);
    }

    void End(Caller& caller, bool cancelled, int answer) {
        ++caller.endings;
        // Holds both ways: an abandoned request must not get an answer, and no other may be
        // cancelled.
        EXPECT_EQ(cancelled, Abandoned(caller));
        if (cancelled) return;
        EXPECT_EQ(answer, caller.lastAttempt);
        // An answer counts only if the page has not changed since the attempt was sent.
        EXPECT_EQ(caller.pageChangesBefore, pageChanges);
        ++answered;
        if (random.Chance(0.05)) page.Set(!page.Value());
    }

    void AnswerSomeRecentAttempts() {
        for (int count = 0; count < 5 && !sent.empty(); ++count) {
            // Picks among the last 30 attempts, including those already cut off. The answer is the
            // attempt's own index, so one taken from an old attempt would not match.
            int attempt = random.Range(std::max(0, int(sent.size()) - 30), int(sent.size()));
            sent[attempt].Complete(attempt);
        }
    }
};

TEST_F(SchedulerStorm, EveryRequestEndsOnceWithItsLastAttemptsAnswerUnlessAbandoned) {
    state.Set(EOstrelState::StartGame);
    while (callers.size() < 1000) {
        Forget(Ask(this, &callers.emplace_back(Caller{.closesBefore = closes})));
        if (random.Chance(0.1)) page.Set(!page.Value());
        if (random.Chance(0.3)) StepFrames(1);
        if (random.Chance(0.5)) AnswerSomeRecentAttempts();
        if (random.Chance(0.2)) callers[random.Range(0, int(callers.size()))].source.Cancel();
        if (random.Chance(0.005)) {
            // Counted first, because requests end inside the next call and already compare this
            // number.
            ++closes;
            state.Set(EOstrelState::CloseGame);
            // Starts again within the same frame. Held requests must still be cancelled, though
            // they find a game running when they next look.
            state.Set(EOstrelState::StartGame);
        }
    }
    auto ended = [](const Caller& caller) { return caller.endings > 0; };
    // The limit on rounds makes a request that never ends fail the check below instead of looping
    // forever.
    for (int round = 0; round < 1000 && !std::ranges::all_of(callers, ended); ++round) {
        // Set in every round, since a request that ends may have taken the page away again.
        page.Set(true);
        StepFrames(1);
        for (auto& caller : callers)
            if (caller.lastAttempt >= 0) sent[caller.lastAttempt].Complete(caller.lastAttempt);
    }
    for (auto& caller : callers) ASSERT_EQ(caller.endings, 1);
    // Shows that the run was not made up almost wholly of cancellations.
    EXPECT_GT(answered, 100);
}

} // namespace
} // namespace Kesto::Kit::AndroidRequestScheduler
