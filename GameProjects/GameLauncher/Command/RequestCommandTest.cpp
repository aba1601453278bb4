/*
 * Plays lost answers, refusals, a missing network and a dead line against the three kinds of
 * request. Send makes a real service call with a look-up whose reply the test chooses, and
 * DeadLine loses everything after a set time. The LostAnswer tests run once for each way of losing
 * an answer and compare what the server received with what the player was shown. Request counts
 * add up within a test, so later expectations include the earlier runs.
 */
#include "GameLauncher/Command/CommonGameCommand/HttpCommonCommands.h"
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "GameLauncher/Service/CommonApiService.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;

namespace {

constexpr auto Path = "/v3/api/ostrel/exit";

template <RequestManners Manners> class Send : public ServerCall<&CommonApiService::RequestExitOstrel, Manners> {
public:
    // What the server would say of it, if it can be asked.
    std::optional<CommonResult<>> Found;
    int LookUps = 0;

private:
    Task<CommonResult<>> LookUp(EGameName) override {
        ++LookUps;
        // With nothing set this is an empty result, which does not count as a success, so the
        // command treats the look-up as having found nothing.
        co_return Found.value_or(CommonResult<>());
    }
};

// Each try is lost after so many seconds, and so is the look-up.
template <RequestManners Manners> class DeadLine : public RequestCommand<void, double> {
public:
    DeadLine() : RequestCommand(Manners) {}

    int Tries = 0;

private:
    Task<CommonResult<>> Request(double seconds) override {
        ++Tries;
        // During a look-up Token() is the one of its time limit, so the wait is cut short there.
        co_await Wait::RealSeconds(seconds, Token());
        throw HttpRequestException(HttpErrno::Timeout, "Lost");
    }
    // Goes through Request, so Tries counts look-ups too.
    Task<CommonResult<>> LookUp(double seconds) override { return Request(seconds); }
};

// The reply is lost once the server has done the work: the connection breaks, which an error command turns into a
// cancellation; the gateway answers in its place; or the host has waited for too long.
struct LostAnswer : LauncherFixture, testing::WithParamInterface<int> {
    void SetUp() override {
        game = RunGame("en");
        game->GetCommand<RegisterHttpCommonCommand>()->Execute();
    }

    // The value 3 cuts the connection; the other values come back as the error number of a failed
    // answer. With -1 for `times` the losses do not stop.
    void Lose(int times) {
        if (GetParam() == 3)
            world.server.http.Inject(Path, {.cutAfter = 0}, times);
        else
            world.server.Fail(Path, {GetParam(), "Lost"}, times);
    }
    int Sent() { return int(world.server.Requests(Path).size()); }
    int Toasts() { return world.host.calls.Count("showToast"); }
    template <RequestManners Manners> Held<Send<Manners>> New() { return game->GetCommand<Send<Manners>>(); }
    // Whether it has succeeded.
    template <class Command> bool Run(Held<Command> command) {
        auto outcome = Testing::Await(Attempted(command->Execute(EGameName::Tovrin)));
        // However the run ended, the loading overlay must have been let go.
        EXPECT_TRUE(Launcher::Model<LoadingModel>()->IsCanClose());
        return outcome;
    }
    static Task<bool> Attempted(Task<CommonResult<>> request) {
        // Attempt catches a cancellation as well, so a cancelled command counts as not succeeded
        // and does not throw in the test.
        auto outcome = co_await Attempt(request);
        co_return bool(outcome.Value) && outcome.Value->IsSuccess();
    }

    Held<BaseContext> game;
};

} // namespace

INSTANTIATE_TEST_SUITE_P(Numbers, LostAnswer, testing::Values(3, 4, 6, 502));

TEST_P(LostAnswer, IsAskedForOnceMore) {
    Lose(1);
    EXPECT_TRUE(Run(New<Manners::Asks.Shown()>()));
    EXPECT_EQ(Sent(), 2);
    EXPECT_EQ(Toasts(), 0);
    Lose(2);
    EXPECT_FALSE(Run(New<Manners::Asks.Shown()>()));
    // Two requests from the first run and two from this one: after a second loss there is no third
    // try.
    EXPECT_EQ(Sent(), 4);
    // Two losses, one toast: the tries themselves are silent, and only the final loss is told.
    EXPECT_EQ(Toasts(), 1);
}

TEST_P(LostAnswer, OfAChangeIsLookedUp) {
    for (bool isDone : {true, false}) {
        Lose(1);
        auto change = New<Manners::Changes.Shown()>();
        if (isDone) change->Found = Success();
        EXPECT_EQ(Run(change), isDone);
        EXPECT_EQ(change->LookUps, 1);
        EXPECT_EQ(Toasts(), !isDone);
    }
    // One request for each of the two changes: a lost change is looked up but not sent again.
    EXPECT_EQ(Sent(), 2);
}

TEST_P(LostAnswer, OfAReportHasItSentAgainUntilItIsHeardOrNobodyListens) {
    Lose(2);
    auto report = New<Manners::Reports>();
    EXPECT_TRUE(Run(report));
    // Lost, looked up, lost, looked up, answered: three requests and two look-ups.
    EXPECT_EQ(Sent(), 3);
    EXPECT_EQ(report->LookUps, 2);

    Lose(1);
    report = New<Manners::Reports>();
    report->Found = Success();
    EXPECT_TRUE(Run(report));
    // The look-up finds the report there, so this run adds only its first request to the three.
    EXPECT_EQ(Sent(), 4);

    Lose(-1);
    auto endless = New<Manners::Reports>()->Execute(EGameName::Tovrin);
    // The four from before, the first try and one repeat make six.
    ASSERT_TRUE(Testing::StepUntil([&] { return Sent() == 6; }));
    game->Destroy();
    EXPECT_TRUE(endless.Finished());
    // The next try would have been due after a pause of 2 seconds, so 5 are enough to show that it
    // does not come.
    Testing::StepSeconds(5);
    EXPECT_EQ(Sent(), 6);
    EXPECT_EQ(Toasts(), 0) << "nobody waits for it";
}

TEST_P(LostAnswer, IsToldToWhoeverWantsToHearOfIt) {
    Lose(-1);
    auto shown = New<Manners::Asks>()->Execute(EGameName::Tovrin);
    // The first command has already read the silence as off, so only the one begun inside it stays
    // silent.
    auto silence = SilenceRequests();
    auto unseen = New<Manners::Changes>()->Execute(EGameName::Tovrin);
    silence.Dispose();
    CancellationSource screen;
    auto left = game->GetCommand<Send<Manners::Asks>>(screen.Token())->Execute(EGameName::Tovrin);
    // Its caller has gone, so this command must add no toast to the count below.
    screen.Cancel();
    ASSERT_TRUE(Testing::StepUntil([&] { return shown.Finished() && unseen.Finished(); }));
    EXPECT_FALSE(AreRequestsSilent());
    // No error command answers to 502, so that loss ends as an ordinary failure and, as these
    // manners have no toast, shows nothing.
    bool hasCommand = GetParam() != 502;
    EXPECT_EQ(shown.Status(), hasCommand ? TaskStatus::Cancelled : TaskStatus::Succeeded);
    EXPECT_EQ(Toasts(), hasCommand);
    // Silenced, it runs no error command and so ends as a failure for every number, not as a
    // cancellation.
    EXPECT_TRUE(unseen.Result().IsUnanswered());
}

// By then the pauses have grown to 16 seconds.
TEST_F(LauncherFixture, AReportGoesAsSoonAsTheNetworkIsBackAndAgainASecondLater) {
    auto game = RunGame("en");
    world.host.SetOnline(false);
    auto report = game->GetCommand<Send<Manners::Reports>>()->Execute(EGameName::Tovrin);
    // The pauses of 1, 2, 4 and 8 seconds are over after 15, which leaves the command about 5
    // seconds into the one of 16.
    Testing::StepSeconds(20);
    // Loses the try made on reconnecting. The pause has gone back to 1 second by then, so the next
    // try follows soon.
    world.server.Fail(Path, {502, "Lost"}, 1);
    world.host.SetOnline(true);
    double back = frame.RealTime();
    ASSERT_TRUE(Testing::StepUntil([&] { return report.Finished(); }));
    // Without the early end of the pause, about 11 more seconds would pass first.
    EXPECT_LT(frame.RealTime() - back, 2.5);
    // The lost try and the answered one; those made offline did not reach the server.
    EXPECT_EQ(world.server.Requests(Path).size(), 2u);
}

// Connected, but nothing comes through.
TEST_F(LauncherFixture, ADeadLineHoldsTheScreenForOneRequestAndAShortLookUp) {
    auto game = RunGame("en");
    auto seconds = [&]<RequestManners Manners>(Held<DeadLine<Manners>> command, double lossAfter, double away = 0) {
        double start = frame.RealTime();
        auto answer = command->Execute(lossAfter);
        Testing::StepSeconds(1);
        // Passes the whole time away in a single frame.
        if (away > 0) frame.Step(away);
        while (!Launcher::Model<LoadingModel>()->IsCanClose()) Testing::StepSeconds(0.5);
        EXPECT_TRUE(answer.Result().IsUnanswered());
        return Format("{} s, {} tries", std::lround(frame.RealTime() - start), command->Tries);
    };
    auto ask = [&] { return game->GetCommand<DeadLine<Manners::Asks.Shown()>>(); };
    // A loss after 9 seconds is within the 10 of SoonAfterLoss, so a second try follows: 9 + 9 =
    // 18. At 11 it is too late for one.
    EXPECT_EQ(seconds(ask(), 9), "18 s, 2 tries");
    EXPECT_EQ(seconds(ask(), 11), "11 s, 1 tries");
    EXPECT_EQ(seconds(ask(), 30), "30 s, 1 tries");
    // The long frame does not use up the patience: only about 5 of the first 30 seconds count, so
    // a second try of 30 follows.
    EXPECT_EQ(seconds(ask(), 30, 25), "60 s, 2 tries") << "the answer may have come while the app was away";
    // The request takes its 30 seconds, and the look-up is cut off after 10.
    EXPECT_EQ(seconds(game->GetCommand<DeadLine<Manners::Changes.Shown()>>(), 30), "40 s, 2 tries");
}

TEST_F(LauncherFixture, ARefusalEndsARequestOfAnyKind) {
    auto game = RunGame("en");
    world.server.Fail(Path, {1001, "Not now"}, -1);
    auto refusalOf = [&]<RequestManners Manners>(Held<Send<Manners>> request) {
        int code = Testing::Await(request->Execute(EGameName::Tovrin)).ErrorCode();
        // A refusal is an answer, so there is nothing to look up.
        EXPECT_EQ(request->LookUps, 0);
        return code;
    };
    EXPECT_EQ(refusalOf(game->GetCommand<Send<Manners::Asks>>()), 1001);
    EXPECT_EQ(refusalOf(game->GetCommand<Send<Manners::Changes>>()), 1001);
    EXPECT_EQ(refusalOf(game->GetCommand<Send<Manners::Reports>>()), 1001);
    // One request for each kind, although the server would have refused again and again.
    EXPECT_EQ(world.server.Requests(Path).size(), 3u);
}
