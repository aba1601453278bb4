#include "GameProjects/GameLauncher/Model/GameManagerModel.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/StartGameCommand.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/UnLoadGameCommand.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/UpdateGameCommand.h"
#include "GameProjects/GameLauncher/Model/GameConfigModel.h"
#include "GameProjects/GameLauncher/Model/GameStartParamsModel.h"
#include "GameProjects/GameLauncher/Model/RunningGameModel.h"
#include "engine/assets/Assets.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include "engine/io/Encoding.h"
#include "engine/render/Screen.h"
#include "engine/testing/Settings.h"
#include "foundation/Log.h"
#include "setup/testing/LauncherFixture.h"
#include <random>

using namespace GameLauncher;
using testing::ElementsAre;

namespace {

std::string calls, failsIn;

// Holds the progress flag from its launch until the test lets go of it.
struct NotingGame : GameBase::GameBaseContext {
    void Note(const std::string& hook) {
        calls += Name().front() + ("." + hook + " ");
        if (hook == failsIn) throw Error("broken");
    }
    void OnLauncher() override {
        GameBaseContext::OnLauncher();
        Launcher::Model<GameManagerModel>()->ChangeProgressingState(true);
        Note("launch");
    }
    void OnStart() override { Note("start"); }
    void OnClose() override { Note("close"); }
    void OnDestroy() override { Note("destroy"); }
};

} // namespace

namespace Tovrin {
struct TovrinContext : NotingGame {};
} // namespace Tovrin
namespace Zorvik {
struct ZorvikContext : NotingGame {};
} // namespace Zorvik
namespace Quillmarsh {
// Never sets the flag, so that requests reach it in the middle of its start.
struct QuillmarshContext : NotingGame {
    void OnLauncher() override { Note("launch"); }
};
} // namespace Quillmarsh

namespace {

struct HostRequests : LauncherFixture {
    void SetUp() override {
        static const TypeList games{Declare<Tovrin::TovrinContext>(), Declare<Zorvik::ZorvikContext>(),
                                    Declare<Quillmarsh::QuillmarshContext>()};
        TypeRegistry::Add(games);
        calls = failsIn = "";
        BootLauncher();
        manager = Launcher::Model<GameManagerModel>();
    }

    void Start(const std::string& game, std::string token = ToBase64Url("42,secret")) {
        Launcher::Service<AppBridgeService>()->OnStartGameEvent(
            {game, "en", "test", token, world.settings.contentFolder});
    }
    void Close(const std::string& game) { Launcher::Service<AppBridgeService>()->OnCloseGameEvent(game); }
    std::string Settle() {
        Testing::StepFrames(8);
        return std::exchange(calls, "");
    }
    std::string EndStart() {
        Testing::StepFrames(2);
        manager->ChangeProgressingState(false);
        return Settle();
    }
    bool IsIdleInLobby() {
        return !manager->IsProgressing() && !manager->HasWaitingMsg() && Scenes::IsLoaded("GameLobby") &&
               !Scenes::IsLoaded("GameStartScene") && !Launcher::Model<RunningGameModel>()->RunningGame();
    }

    Held<GameManagerModel> manager;
};

} // namespace

TEST_F(HostRequests, AGameIsLaunchedStartedAndClosedAndItsPackagesUnloaded) {
    Start("Tovrin");
    EXPECT_EQ(EndStart(), "T.launch T.start ");
    EXPECT_TRUE(Scenes::IsLoaded("GameStartScene") && Scenes::IsLoaded("GameLobby"));
    auto common = Assets::GetOrCreatePackage("Common");
    common->Open(world.settings.contentFolder + "/Common");
    Launcher::Model<GameStartParamsModel>()->SetIsOstrelPageCreated(true);

    Close("");
    EXPECT_TRUE(manager->IsProgressing());
    EXPECT_EQ(Settle(), "T.close T.destroy ");
    EXPECT_TRUE(IsIdleInLobby());
    EXPECT_FALSE(common->Ready() || Launcher::Model<GameStartParamsModel>()->IsOstrelPageCreated().Value());
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST_F(HostRequests, TheNewestStartWinsAndGetsItsSceneAlthoughTheGameBeforeHadTheSame) {
    Start("Tovrin");
    Start("Quillmarsh");
    Start("Zorvik");
    EXPECT_EQ(EndStart(), "T.launch T.start T.close T.destroy Z.launch Z.start ");
    EXPECT_TRUE(Scenes::IsLoaded("GameStartScene") && !Scenes::IsLoaded("GameLobby"));
}

TEST_F(HostRequests, ACloseWaitsForTheStartAndWithdrawsAWaitingOne) {
    Start("Tovrin");
    Start("Zorvik");
    EXPECT_FALSE(manager->PushGameCloseMsg("Zorvik"));
    EXPECT_FALSE(manager->PushGameStartMsg({"Tovrin"}));
    EXPECT_TRUE(manager->PushGameCloseMsg("Tovrin"));
    EXPECT_TRUE(manager->PushGameStartMsg({"Tovrin"}));
    EXPECT_FALSE(manager->PushGameCloseMsg("Tovrin"));
    EXPECT_EQ(Settle(), "T.launch T.start ");
    EXPECT_EQ(EndStart(), "T.close T.destroy ");
    EXPECT_TRUE(IsIdleInLobby());
}

TEST_F(HostRequests, AStartBehindAWaitingCloseOfTheSameGameIsCarriedOutAndKeepsItsPage) {
    world.host.StartGame("Tovrin");
    world.host.CloseGame();
    world.host.StartGame("Tovrin");
    EXPECT_EQ(Settle(), "T.launch T.start ");
    EXPECT_EQ(EndStart(), "T.close T.destroy T.launch T.start ");
    EXPECT_TRUE(Launcher::Model<GameStartParamsModel>()->IsOstrelPageCreated().Value());
}

TEST_F(HostRequests, AGameClosedBeforeItsSceneIsNeverStartedAndTheNextStartsWell) {
    Start("Quillmarsh");
    Close("Quillmarsh");
    EXPECT_EQ(Settle(), "Q.launch Q.close ");
    EXPECT_TRUE(IsIdleInLobby());
    Start("Zorvik");
    EXPECT_EQ(EndStart(), "Z.launch Z.start ");
    EXPECT_TRUE(Scenes::IsLoaded("GameStartScene"));
}

TEST_F(HostRequests, WhicheverHookFailsTheGameCanBeClosedAndStartedAgain) {
    for (auto hook : {"launch", "start", "close", "destroy"}) {
        failsIn = hook;
        Start("Zorvik");
        Close("Zorvik");
        EXPECT_EQ(failsIn == "start" ? Settle() : EndStart(), "Z.launch Z.start Z.close Z.destroy ") << hook;
        EXPECT_TRUE(IsIdleInLobby()) << hook;
    }
    EXPECT_EQ(log.Count("broken"), 4);
}

TEST_F(HostRequests, AStartThatCannotBeginLeavesTheRunningGameAndHoldsUpNothing) {
    std::tuple<const char*, std::string, const char*> cases[] = {
        {"Chess", ToBase64Url("42,"), "无法找到游戏信息"},
        {"Voskar", ToBase64Url("42,"), "no game context Voskar.VoskarContext"},
        {"Zorvik", "secret!", "does not begin with a user id"}};
    for (auto& [game, token, error] : cases) {
        Start("Tovrin");
        Start(game, token);
        Close("Tovrin");
        EXPECT_EQ(EndStart(), "T.launch T.start T.close T.destroy ") << game;
        EXPECT_TRUE(IsIdleInLobby() && log.Contains(error)) << game;
    }
    EXPECT_FALSE(log.Contains("secret"));
}

TEST_F(HostRequests, ACloseThatIsOvertakenByAStartIsRefusedAndHoldsUpNothing) {
    Start("Tovrin");
    Start("Zorvik");
    Close("Tovrin");
    EXPECT_EQ(EndStart(), "T.launch T.start T.close T.destroy Z.launch Z.start ");
    EXPECT_EQ(EndStart(), "");
    EXPECT_TRUE(log.Contains("当前运行的游戏ID与请求停止的游戏ID不匹配"));
    Close("Zorvik");
    EXPECT_EQ(Settle(), "Z.close Z.destroy ");
}

TEST_F(HostRequests, NeitherARefusalNorAnEarlierRequestsHoldClearsTheFlagOfAStart) {
    Start("Quillmarsh");
    auto earlier = manager->ClearProgressAtEnd();
    Start("Tovrin");
    earlier.Dispose();
    for (auto game : {"", "Tovrin"}) {
        EXPECT_FALSE(Testing::Await(Launcher::Command<UnLoadGameCommand>()->Execute(game)));
        EXPECT_FALSE(Testing::Await(Launcher::Command<StartGameCommand>()->Execute(game)));
        EXPECT_TRUE(manager->IsProgressing()) << game;
    }
    EXPECT_TRUE(log.Contains("非法的游戏id") && log.Contains("游戏正在运行,无法进行卸载操作"));
}

TEST_F(HostRequests, ACloseThatHadToWaitLeavesTheNextGamesPage) {
    Start("Tovrin");
    Close("Tovrin");
    Start("Zorvik");
    Launcher::Service<AppBridgeService>()->OnNoticeOstrelPageCreatedEvent();
    EXPECT_EQ(EndStart(), "T.launch T.start T.close T.destroy Z.launch Z.start ");
    EXPECT_TRUE(Launcher::Model<GameStartParamsModel>()->IsOstrelPageCreated().Value());
}

TEST_F(HostRequests, InAnyOrderAStartedGameHasItsSceneAndEveryLaunchedOneIsClosed) {
    std::mt19937 random(Testing::Setting("OSTREL_SEED", 1));
    const char* games[] = {"Tovrin", "Zorvik", "Quillmarsh", "Voskar", "Chess", ""};
    const char* hooks[] = {"", "", "", "launch", "start", "close", "destroy"};
    auto model = Launcher::Model<RunningGameModel>();
    auto step = [&] {
        Testing::StepFrames(1);
        auto game = model->RunningGame();
        if (!game || game->GameContext()->Status() != BaseContext::STATUS_STARTED) return;
        EXPECT_TRUE(Scenes::IsLoaded("GameStartScene"));
        if (random() % 2) manager->ChangeProgressingState(false);
    };
    for (int event = 0; event < 1000 && !HasFailure(); ++event) {
        failsIn = hooks[random() % std::size(hooks)];
        auto* game = games[random() % std::size(games)];
        random() % 2 ? Start(game) : Close(game);
        for (int frames = random() % 3; frames > 0; --frames) step();
    }
    for (int frames = 0; frames < 100 && !IsIdleInLobby(); ++frames) {
        Close("");
        step();
    }
    EXPECT_TRUE(IsIdleInLobby());

    auto hooksRun = SplitWords(calls);
    for (std::string game : {"T", "Z", "Q"}) {
        auto count = [&](std::string hook) { return std::ranges::count(hooksRun, game + hook); };
        EXPECT_GT(count(".start"), 10);
        EXPECT_EQ(count(".launch"), count(".close"));
        EXPECT_EQ(count(".start"), count(".destroy"));
    }
}

TEST_F(HostRequests, AGamePreparedAheadIsLaunchedOnlyOnce) {
    EXPECT_TRUE(Launcher::Command<UpdateGameCommand>()->Execute("Quillmarsh"));
    EXPECT_FALSE(Launcher::Command<UpdateGameCommand>()->Execute("Quillmarsh"));
    Start("Quillmarsh");
    EXPECT_EQ(Settle(), "Q.launch Q.start ");
    Close("Quillmarsh");
    Settle();
    Start("Quillmarsh");
    EXPECT_EQ(Settle(), "Q.launch Q.start ");
}

TEST_F(HostRequests, TheStartParametersComeFromTokenAndFoldersAndTheTokenIsNotLogged) {
    std::string lines;
    auto listening = Log::InfoEvent.Subscribe([&](auto&, auto& text) { lines += text; });
    Start("Zorvik", ToBase64Url("9007199254740993,secret"));
    auto params = Launcher::Model<GameStartParamsModel>();
    EXPECT_EQ(params->UserId(), 9007199254740993);
    EXPECT_EQ(params->Environment(), KestoEnv::EnvType::TEST);
    EXPECT_TRUE(lines.contains("Zorvik") && !lines.contains(params->UserToken()));

    auto common = Assets::GetOrCreatePackage("Common");
    common->Open(world.settings.contentFolder + "/Common");
    EXPECT_EQ(Launcher::Model<GameConfigModel>()->GetGameResVersion(EGameName::Common), common->Version());
    EXPECT_EQ(params->GetResVesion(world.settings.contentFolder + "/Builtin", "../Common"), "");
}

TEST_F(HostRequests, TheFrameRateFollowsFocusAndDisplay) {
    Screen::SetRefreshRate(143.86);
    Start("Zorvik");
    EXPECT_EQ(Application::TargetFrameRate(), 72);
    world.host.SetFocus(false);
    EXPECT_TRUE(Testing::StepUntil([] { return Application::TargetFrameRate() == 10; }));
    for (auto [target, rate] : {std::pair(45, 48), {0, -1}, {200, -1}})
        EXPECT_EQ(GameBase::GameBaseContext::GetEffectiveFPS(target), rate);
}
