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
        co_return Found.value_or(CommonResult<>());
    }
};

// The reply is lost once the server has done the work: the connection breaks, which an error command turns into a
// cancellation; the gateway answers in its place; or the host has waited for too long.
struct LostAnswer : LauncherFixture, testing::WithParamInterface<int> {
    void SetUp() override {
        game = RunGame("en");
        game->GetCommand<RegisterHttpCommonCommand>()->Execute();
    }

    void Lose(int times) {
        if (GetParam() == 3)
            world.server.http.Inject(Path, {.cutAfter = 0}, times);
        else
            world.server.Fail(Path, {GetParam(), "Lost"}, times);
    }
    int Sent() { return int(world.server.Requests(Path).size()); }
    bool IsToasted() { return !world.host.screen.Toast().Value().empty(); }
    template <RequestManners Manners> Held<Send<Manners>> New() { return game->GetCommand<Send<Manners>>(); }
    // Whether it has succeeded.
    template <class Command> bool Run(Held<Command> command) {
        auto outcome = Testing::Await(Attempted(command->Execute(EGameName::Tovrin)));
        EXPECT_TRUE(Launcher::Model<LoadingModel>()->IsCanClose());
        return outcome;
    }
    static Task<bool> Attempted(Task<CommonResult<>> request) {
        auto outcome = co_await Attempt(request);
        co_return bool(outcome.Value) && outcome.Value->IsSuccess();
    }

    Held<BaseContext> game;
};

} // namespace

INSTANTIATE_TEST_SUITE_P(Numbers, LostAnswer, testing::Values(3, 4, 502));

TEST_P(LostAnswer, IsAskedForOnceMore) {
    Lose(1);
    EXPECT_TRUE(Run(New<Manners::Asks.Shown()>()));
    EXPECT_EQ(Sent(), 2);
    Lose(2);
    EXPECT_FALSE(Run(New<Manners::Asks.Shown()>()));
    EXPECT_EQ(Sent(), 4);
    EXPECT_TRUE(IsToasted());
}

TEST_P(LostAnswer, OfAChangeIsLookedUp) {
    for (bool isDone : {true, false}) {
        Lose(1);
        auto change = New<Manners::Changes.Shown()>();
        if (isDone) change->Found = Success();
        EXPECT_EQ(Run(change), isDone);
        EXPECT_EQ(change->LookUps, 1);
    }
    EXPECT_EQ(Sent(), 2);
    EXPECT_TRUE(IsToasted());
}

TEST_P(LostAnswer, OfAReportHasItSentAgainUntilItIsHeardOrNobodyListens) {
    Lose(2);
    auto report = New<Manners::Reports>();
    EXPECT_TRUE(Run(report));
    EXPECT_EQ(Sent(), 3);
    EXPECT_EQ(report->LookUps, 2);

    Lose(1);
    report = New<Manners::Reports>();
    report->Found = Success();
    EXPECT_TRUE(Run(report));
    EXPECT_EQ(Sent(), 4);

    Lose(-1);
    auto endless = New<Manners::Reports>()->Execute(EGameName::Tovrin);
    ASSERT_TRUE(Testing::StepUntil([&] { return Sent() == 6; }));
    game->Destroy();
    EXPECT_TRUE(endless.Finished());
    Testing::StepSeconds(5);
    EXPECT_EQ(Sent(), 6);
    EXPECT_FALSE(IsToasted()) << "nobody waits for it";
}

TEST_F(LauncherFixture, ARefusalEndsARequestOfAnyKind) {
    auto game = RunGame("en");
    world.server.Fail(Path, {1001, "Not now"}, -1);
    auto refusalOf = [&]<RequestManners Manners>(Held<Send<Manners>> request) {
        int code = Testing::Await(request->Execute(EGameName::Tovrin)).ErrorCode();
        EXPECT_EQ(request->LookUps, 0);
        return code;
    };
    EXPECT_EQ(refusalOf(game->GetCommand<Send<Manners::Asks>>()), 1001);
    EXPECT_EQ(refusalOf(game->GetCommand<Send<Manners::Changes>>()), 1001);
    EXPECT_EQ(refusalOf(game->GetCommand<Send<Manners::Reports>>()), 1001);
    EXPECT_EQ(world.server.Requests(Path).size(), 3u);
}
