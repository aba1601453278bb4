#include "GameLauncher/CrashReport/CrashReportHelper.h"
#include "GameLauncher/Command/CommonBridgeCommand/ReportCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/UserCommands.h"
#include "GameLauncher/Command/CommonGameCommand/CommonApiCommands.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "foundation/Log.h"
#include "kit/net/HttpService.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;
using testing::HasSubstr;
using testing::Not;

namespace {

struct Reports : LauncherFixture {
    // Reports arrive in order, so all earlier ones are there by then.
    static Json Await(const StandIns::ReportServer& server, const std::string& text) {
        Json found;
        EXPECT_TRUE(Testing::StepUntil([&] {
            for (auto& report : server.Reports())
                if (found.IsNull() && report.Write().contains(text)) found = report;
            return !found.IsNull();
        })) << text;
        return found;
    }
    static CrashEvent Hooked(std::optional<CrashLevel> level, std::string text) {
        return CrashReportHelper::SetBeforeSend({.level = level, .error = CrashError{text}}).value();
    }
    static std::string Trail() { return CrashReportHelper::AddLastMsg("any"); }
};

} // namespace

TEST_F(Reports, AnErrorArrivesWithTheGameTheUserAndTheLastTwentyLines) {
    EnterGame("en");
    for (int i = 1; i <= 25; i++) Log::Info("Steps", "step", i, ".");
    Log::Exception(Error("broken"));

    auto report = Await(world.crashReports, "broken");
    auto scope = report["scope"].As<CrashScope>();
    EXPECT_THAT(scope.tags.Keys(),
                testing::UnorderedElementsAre("IsBridge", "CommonCodeVersion", "CommonResVersion", "GameName",
                                              "GameCodeVersion", "GameResVersion", "Language", "BuildTime"));
    EXPECT_EQ(scope.tags["IsBridge"] + scope.tags["GameName"] + scope.tags["Language"], "TrueTestGameen");
    EXPECT_EQ(scope.environment + scope.userId, "TEST10001");
    EXPECT_EQ(report.AtPath("event.level"), "Error");
    EXPECT_THAT(report.AtPath("event.extra.LastItem").AsText(),
                testing::MatchesRegex("\\[Steps\\] [^\n]*step 25 .\n\n([^\n]*\n\n){18}[^\n]*step 6 .\n\n"));
}

TEST_F(Reports, OnlyErrorsGetTheTrailAndEnterIt) {
    BootLauncher();
    EXPECT_TRUE(Hooked(CrashLevel::Warning, "mind").extra.empty());
    EXPECT_TRUE(Hooked(std::nullopt, "plain").extra.empty());
    EXPECT_TRUE(Hooked(CrashLevel::Error, "a[NoRecentLogs]").extra.empty());
    EXPECT_EQ(Hooked(CrashLevel::Fatal, "b").extra["LastItem"], "[Error] a[NoRecentLogs]\n\n");
    EXPECT_EQ(Trail(), "[Fatal] b\n\n[Error] a[NoRecentLogs]\n\n");
}

TEST_F(Reports, OuterHooksChangeAndDropWhatIsSent) {
    BootLauncher();
    CrashReportHelper::OnBeforeSendEvent = [](CrashEvent event) {
        return event.error ? std::nullopt : std::optional(event);
    };
    CrashReportHelper::OnBeforeSendTransaction = [](auto) { return CrashTransaction{"renamed"}; };
    Log::Error("dropped");
    CrashReports::CaptureTransaction({"start", 0.5});
    CrashReportHelper::SendEvent("level", Json::Object{{"id", 3}});

    EXPECT_EQ(Await(world.crashReports, "level\",\"error").AtPath("event.extra.eventData"), R"({"id":3})");
    ASSERT_EQ(world.crashReports.Reports().size(), 2u);
    EXPECT_EQ(world.crashReports.Reports()[0].AtPath("transaction.name"), "renamed");
    EXPECT_EQ(Trail(), "");
}

TEST_F(Reports, NoTagSpeaksOfTheGameBeforeOrOfABuildThatWasOverridden) {
    EnterGame("en");
    Launcher::Model<GameStartParamsModel>()->SetGameStartParams({{"Chess", "ko", "Release"}, 5});
    auto scope = Await(world.crashReports, "There is no game named Chess")["scope"].As<CrashScope>();
    EXPECT_EQ(scope.tags["GameName"] + scope.tags["Language"] + scope.environment + scope.userId, "ChesskoRelease5");
    EXPECT_FALSE(scope.tags.Contains("GameCodeVersion"));

    Launcher::Model<GameStartParamsModel>()->SetGameStartParams({{"TestGame"}, 5});
    Launcher::Model<GameConfigModel>()->SetHotFixModeTip(true);
    EXPECT_FALSE(CrashReportHelper::GetScope().tags.Contains("BuildTime"));
}

TEST_F(Reports, EventsArriveAndNeitherServerLearnsATokenAKeyOrAName) {
    auto game = EnterGame();
    auto http = Launcher::Service<HttpService>();
    auto me = game->GetCommand<GetUserCommand>()->Execute();
    std::vector secrets{world.host.requests.Token(), world.settings.testKey, me.nickname, me.portrait};

    game->GetCommand<OpenUserPanelCommand>()->Execute(WriteJson(me));
    Testing::Await(game->GetCommand<FollowUserCommand>()->Execute(me, "38", "381", "solo", false));
    for (bool bridge : {true, false}) {
        http->SetIsBridge(bridge);
        world.server.RenewToken();
        auto ask = [] {
            return Testing::Await(Launcher::Command<RequestUserBackpackCommand>()->Execute("gift", -1, -1));
        };
        EXPECT_TRUE(ask().IsSuccess());
        secrets.insert(secrets.end(), {http->AuthorizeToken(), world.host.requests.Token()});
        for (ServerFault fault : {ServerFault{.cutAfter = 5}, {.instead = ServerReply{"<html>"}}}) {
            world.server.http.Inject("*", fault, 2);
            EXPECT_FALSE(ask().IsSuccess());
        }
    }
    secrets.push_back("a-token-that-names-no-user");
    Launcher::Service<AppBridgeService>()->OnStartGameEvent({"Zorvik", "en", "TEST", secrets.back()});
    game->GetCommand<ReportCairnelCommand>()->Execute(R"({"click":"shop"})");
    Log::Exception(Error("the end"));

    auto track = Await(world.reports, "shop");
    EXPECT_EQ(track["gameName"], "TestGame");
    EXPECT_EQ(track["events"].Items().at(0).AtPath("details.infoExtra.userId"), 10001);
    for (auto* server : {&world.reports, &world.crashReports}) {
        Await(*server, "the end");
        EXPECT_GT(server->Reports().size(), 5u);
        for (auto& request : server->http.Requests())
            for (auto& secret : secrets)
                EXPECT_THAT(request.query + WriteJson(request.headers) + request.body, Not(HasSubstr(secret)));
    }
}
