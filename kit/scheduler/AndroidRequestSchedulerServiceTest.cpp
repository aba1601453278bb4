#include "kit/scheduler/AndroidRequestSchedulerService.h"
#include "engine/tasks/TaskSource.h"
#include "engine/testing/Stepping.h"
#include "framework/mvs/Contexts.h"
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
    EXPECT_EQ(sent.size(), 1u);
    StepFrames(1);
    sent.at(1).Fail(Error("refused"));
    EXPECT_THROW(held.Result(), Error);
}

TEST_F(Scheduler, SendsAgainAfterEachFallBackAndDropsTheOldAnswers) {
    auto request = Request();
    state.Set(EOstrelState::StartGame);
    for (bool created : {true, false, true}) {
        page.Set(created);
        StepFrames(1);
    }
    ASSERT_EQ(sent.size(), 3u);
    sent[0].Complete(0);
    sent[1].Complete(1);
    EXPECT_FALSE(request.Finished());
    sent[2].Complete(2);
    EXPECT_EQ(request.Result(), 2);
}

TEST_F(Scheduler, APageThatFlapsBetweenTwoFramesDoesNotCancelAHeldRequest) {
    state.Set(EOstrelState::StartGame);
    auto request = Request();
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

        context->Start();
        scheduler->Register(state, page);
        state.Set(EOstrelState::StartGame);
        auto held = Request(caller.Renew());
        end();
        StepFrames(1);
        EXPECT_EQ(held.Status(), TaskStatus::Cancelled);
    }
    EXPECT_EQ(sent.size(), std::size(endings));
    EXPECT_THROW(Request().Result(), Error);
}

TEST_F(Scheduler, ARequestsOwnCancellationReachesTheCallerUnchanged) {
    struct Handled : CancelledError {};
    auto request = Request();
    sent.at(0).Fail(Handled());
    EXPECT_THROW(request.Result(), Handled);
}

} // namespace
} // namespace Kesto::Kit::AndroidRequestScheduler
