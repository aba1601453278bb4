/*
 * Checks how often the step is tried, when the condition is asked and what the listener hears. The
 * fixture's Try starts the command with a listener that records each outcome and then throws, so
 * every test also shows that such an error does no harm. Time moves only through the stepping
 * helpers, which makes the number of tries exact.
 */
#include "GameLauncher/Command/CommonGameCommand/UntilSuccessCommand.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>

using namespace GameLauncher;
using testing::ElementsAre;
using Testing::StepSeconds;

namespace {

struct UntilSuccess : testing::Test {
    using EResult = UntilSuccessCommand::EResult;

    Task<EResult> Try(std::function<Task<int>()> step, double wait, std::function<bool()> mayGoOn = {}) {
        return context->GetCommand<UntilSuccessCommand>(caller.Token())
            ->Execute(step, "step", wait, mayGoOn, [this](EResult result) {
                reported.push_back(result);
                throw Engine::Error("The listener's error changes nothing");
            });
    }
    std::function<Task<int>()> Failing(int times) {
        // Counts before comparing: Failing(2) gives 7, 7 and then 0.
        return [this, times] { return CompletedTask(++tries > times ? 0 : 7); };
    }

    Testing::LogCapture log;
    Held<BaseContext> context = BaseContext::Create<BaseContext>();
    CancellationSource caller;
    std::vector<EResult> reported;
    int tries = 0;
};

} // namespace

TEST_F(UntilSuccess, WaitsBetweenTriesAndReportsOnce) {
    auto run = Try(Failing(2), 0.5);
    // Tries fall at about 0 and 0.5 seconds; the third, at 1.0, comes within the next step.
    StepSeconds(0.9);
    EXPECT_EQ(tries, 2);
    StepSeconds(0.2);
    EXPECT_EQ(run.Result(), EResult::Success);
    EXPECT_THAT(reported, ElementsAre(EResult::Success));
    EXPECT_EQ(log.Count("The listener's error"), 1);
}

TEST_F(UntilSuccess, AsksTheConditionAfterTheWait) {
    auto run = Try(Failing(9), 0.5, [] { return false; });
    EXPECT_FALSE(run.Finished());
    StepSeconds(0.6);
    EXPECT_EQ(run.Result(), EResult::NotMeetCondition);
    // The condition refused after the wait, before a second try could begin.
    EXPECT_EQ(tries, 1);
}

TEST_F(UntilSuccess, WithoutAWaitTriesOnceAFrameUntilItIsCancelled) {
    auto run = Try(Failing(1000), 0);
    Testing::StepFrames(3);
    caller.Cancel();
    EXPECT_THROW(run.Result(), CancelledError);
    Testing::StepFrames(3);
    // One try at the start and one in each of three frames; the frames after the cancellation add
    // none.
    EXPECT_EQ(tries, 4);
    EXPECT_THAT(reported, ElementsAre(EResult::Cancel));
}

TEST_F(UntilSuccess, AStepThatIsMissingOrRaisesEndsTheRun) {
    EXPECT_EQ(Try({}, 1).Result(), EResult::TaskEmpty);
    EXPECT_EQ(Try([]() -> Task<int> { throw Engine::Error("broken"); }, 1).Result(), EResult::Error);
    EXPECT_THROW(Try([]() -> Task<int> { throw CancelledError(); }, 1).Result(), CancelledError);
    EXPECT_THAT(reported, ElementsAre(EResult::TaskEmpty, EResult::Error, EResult::Cancel));
    EXPECT_TRUE(log.Contains("task is null!") && log.Contains("broken"));
}
