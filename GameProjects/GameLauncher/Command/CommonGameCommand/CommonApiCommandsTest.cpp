/*
 * Runs the API commands against a simulated server, once directly and once through the host, and
 * checks both ends: what the server receives, and what the caller, the log, the toast and the
 * overlay show afterwards. Most commands run in the context of a game, the backpack request in the
 * launcher's. The last tests register the common handlers and follow the Http status of the game.
 */
#include "GameLauncher/Command/CommonGameCommand/CommonApiCommands.h"
#include "GameLauncher/Command/CommonGameCommand/HttpCommonCommands.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "GameLauncher/Model/NetStatusModel.h"
#include "kit/net/HttpService.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;
using Testing::Await;
using testing::ElementsAre;

namespace {

// The parameter is whether requests go through the host.
struct CommonApi : LauncherFixture, testing::WithParamInterface<bool> {
    void SetUp() override {
        game = RunGame("en");
        // Set once the game is up, because InitGameSettingCommand writes the same switch from the
        // configuration.
        Launcher::Service<HttpService>()->SetIsBridge(GetParam());
    }

    auto Versions() { return game->GetCommand<GetResourceVersionsCommand>()->Execute(EGameName::Zorvik); }
    auto Emote() { return game->GetCommand<PostEmoteCommand>()->Execute(5, 1001, EGameName::Zorvik, "dice"); }
    auto Exit() { return game->GetCommand<RequestExitGameCommand>()->Execute(EGameName::Tovrin); }
    // With -1 a parameter is left out of the request: the defaults send type=gift alone, while 0
    // and 20 are both sent.
    static auto Backpack(int hideZeroItem = -1, int offset = -1, CancellationToken token = {}) {
        return Launcher::Command<RequestUserBackpackCommand>(token)->Execute("gift", hideZeroItem, offset);
    }
    static bool IsLoading() { return !Launcher::Model<LoadingModel>()->IsCanClose(); }
    std::string Toast() { return world.host.screen.Toast().Value(); }

    Held<BaseContext> game;
};

} // namespace

// Each TEST_P runs twice, with false and with true.
INSTANTIATE_TEST_SUITE_P(BothRoads, CommonApi, testing::Bool());

TEST_P(CommonApi, TheServerGetsEachRequestWithItsParameters) {
    // Describes the game's resources only; the lobby's id 1 in the expected text does not come
    // from here. The updateType 1 reads back as Force.
    world.launcherRequests.versions["Zorvik"] = {.id = 9, .updateType = 1, .url = "zorvik-9"};
    auto versions = Await(Versions()).Value();
    EXPECT_EQ(Format("{} {} {}", versions.lobby.id, versions.game.updateType, versions.game.url), "1 Force zorvik-9");
    // A braced list is evaluated from left to right and each request is awaited in turn, so the
    // order expected below is fixed.
    for (auto result : {Await(Emote()), Await(Exit()), Await(Backpack()), Await(Backpack(0, 20))})
        EXPECT_TRUE(result.IsSuccess());

    std::vector<std::string> sent;
    for (auto& request : world.server.Requests())
        sent.push_back(request.method + " " + request.path + " " + Url::WriteQuery(request.parameters));
    EXPECT_THAT(sent, ElementsAre("GET /v2/api/game/resource/versions resourceType=Zorvik",
                                  "POST /v3/api/emote emoteId=5&roomId=1001&source=zorvik&type=dice",
                                  "POST /v3/api/ostrel/exit playMode=tovrin", "GET /api/user/backpack type=gift",
                                  "GET /api/user/backpack hideZeroItem=0&offset=20&type=gift"));
}

TEST_P(CommonApi, ARefusalBecomesEachCommandsOwnFailure) {
    for (auto path : {"/v2/api/game/resource/versions", "/v3/api/emote", "/v3/api/ostrel/exit", "/api/user/backpack"})
        world.server.Fail(path, {1001, "Not now"});
    // Drops what the set-up logged, so that the counts below concern the refusals alone.
    log.Clear();
    EXPECT_EQ(Await(Versions()).ErrorCode(), 1001);
    EXPECT_EQ(Await(Emote()).Error(), "Not now");
    EXPECT_THAT(log.Errors(), ElementsAre());

    // The exit comes after the check for an empty log and before the backpack request, since both
    // of these log their refusal and would spoil the counts.
    EXPECT_EQ(Await(Exit()).ErrorCode(), 1001);
    EXPECT_EQ(log.Errors().size(), 1u);
    EXPECT_EQ(Await(Backpack()).ErrorCode(), 1001);
    EXPECT_TRUE(log.Contains("RequestUserBackpackCommand 失败: 1001, err: Not now"));
    EXPECT_EQ(Toast(), "Not now");
    EXPECT_FALSE(IsLoading());
}

TEST_P(CommonApi, AWrongAnswerAndAMissingServerAreFailures) {
    // Valid JSON, but with a text where the game's record belongs, so the failure comes from
    // reading the answer.
    world.server.On("GET", "/v2/api/game/resource/versions", [](auto&) { return Json::Object{{"game", "newest"}}; });
    EXPECT_FALSE(Await(Versions()).IsSuccess());
    world.host.language.Set(StandIns::HostLanguage::English);
    // A page with status 502 is a server that answers badly and gives text 12019; the stopped
    // server below gives 12018.
    world.server.http.Inject("/v3/api/emote", {.instead = ServerReply{"<html>", 502}}, 1);
    EXPECT_EQ(Await(Emote()).Error(), CommonLanguages::Get("12019"));
    world.server.http.Stop();
    EXPECT_EQ(Await(Emote()).Error(), CommonLanguages::Get("12018"));
}

TEST_P(CommonApi, AFailureWithoutATextIsToldAllTheSame) {
    // Pairs an error code with the key of the text that stands in when the server sends none.
    // Codes 4 and 502 share 12019.
    for (auto [code, text] : {std::pair{1001, "11013"}, {3, "12018"}, {4, "12019"}, {502, "12019"}}) {
        world.server.Fail("/api/user/backpack", {code, ""}, code == 1001 ? 1 : 2);
        EXPECT_EQ(Await(Backpack()).ErrorCode(), code);
        EXPECT_EQ(Toast(), CommonLanguages::Get(text)) << code;
    }
}

TEST_P(CommonApi, TheOverlayStaysWhileTheServerIsSilentUntilTheCallerGivesUp) {
    world.server.http.Inject("*", {.held = true});
    CancellationSource caller;
    auto backpack = Backpack(-1, -1, caller.Token());
    // Waits until the server holds the request. Cancelling sooner might test a request that was
    // never sent.
    ASSERT_TRUE(Testing::StepUntil([&] { return world.server.http.HeldCount() == 1; }));
    EXPECT_TRUE(IsLoading());
    caller.Cancel();
    // No frame is stepped after the cancel, so the task must finish and the overlay must go within
    // Cancel() itself.
    EXPECT_TRUE(backpack.Finished());
    EXPECT_FALSE(IsLoading());
}

TEST_P(CommonApi, TheCommonHandlersToastCancelAndKeepTheGamesStatus) {
    game->GetCommand<RegisterHttpCommonCommand>()->Execute();
    // The handlers skip the status of a game without this model, so it must be added before the
    // first request.
    game->AddModel<NetStatusModel>();
    auto status = game->GetModel<NetStatusModel>();
    status->Register(ENetChannel::Http, false);
    auto& connected = *status->GetIsConnectProperty(ENetChannel::Http);

    world.host.SetOnline(false);
    // An error that a common handler has dealt with reaches the caller as a cancellation. The
    // backpack command turns even that into a result, hence the -1 below.
    EXPECT_THROW(Await(Emote()), CancelledError);
    EXPECT_EQ(Toast(), "No network connection");
    EXPECT_FALSE(connected.Value());
    EXPECT_EQ(Await(Backpack()).ErrorCode(), -1);

    world.host.SetOnline(true);
    // Both numbers lead to the timeout handler. Each round begins with a success, so the status
    // has to go from true to false again for 6 as it did for 4.
    for (int timeout : {4, 6}) {
        EXPECT_TRUE(Await(Emote()).IsSuccess() && connected.Value());
        world.server.Fail("/v3/api/emote", {timeout, "late"});
        EXPECT_THROW(Await(Emote()), CancelledError);
        EXPECT_EQ(Toast(), CommonLanguages::Get("12019"));
        EXPECT_FALSE(connected.Value());
    }
}

TEST_F(LauncherFixture, TheCommonHandlersNeedNoRunningGame) {
    auto context = EnterGame("en");
    context->GetCommand<HttpRequestSuccessCommand>()->Execute(0);
    // With no running game the status update is skipped, yet the toast still appears and the
    // handler still gives true.
    EXPECT_TRUE(context->GetCommand<NoNetworkCommand>()->Execute(3, "", {}, {}));
    EXPECT_EQ(world.host.screen.Toast().Value(), "No network connection");
}
