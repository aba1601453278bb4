/*
 * Starts a test game through the simulated host and checks how EnterGameCommand leaves the loading
 * screen or gives up. Each test sets up enteringAs, which the game's context copies at its launch,
 * and then watches the host's dialogs, the cache folders or the loading screen.
 */
#include "GameLauncher/UpdateRes/EnterGameCommand.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "GameLauncher/Views/InitLoadingView/InitLoadingMediator.h"
#include "GameLauncher/Views/MessageBoxView/CommonMessgeBoxMediator.h"
#include "engine/io/Application.h"
#include "engine/io/FaultyDisk.h"
#include "engine/io/Files.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;

namespace {
GameEntry enteringAs;
}

namespace TestGame {
struct TestGameContext : GameBase::GameBaseContext {
    void OnLauncher() override {
        auto entry = enteringAs;
        // Asks for the exit twice, so that ExpectTheErrorExit can check that only one dialog comes
        // of it.
        entry.giveUp = [this] {
            ShowErrorExitGame();
            ShowErrorExitGame();
        };
        Forget(GetCommand<EnterGameCommand>()->Execute(entry));
    }
};
} // namespace TestGame

namespace {

struct EnteringAGame : LauncherFixture {
    void SetUp() override {
        static const TypeList games{Declare<TestGame::TestGameContext>()};
        TypeRegistry::Add(games);
        BootLauncher();
        enteringAs = {EGameName::TestGame, [](this auto) -> Task<> { co_return; }};
    }
    // The tests store lambdas that refer to their own locals, so these must not stay in the
    // global.
    ~EnteringAGame() override { enteringAs = {}; }

    void ExpectTheErrorExit() {
        // Counts from here, since one test goes through this several times.
        int dialogs = world.host.calls.Count("showDialog");
        world.host.StartGame("TestGame");
        ASSERT_TRUE(Testing::StepUntil([&] { return world.host.calls.Count("showDialog") > dialogs; }, 120));
        EXPECT_FALSE(ViewHelper::GetMediator<CommonMessgeBoxMediator>());
        world.host.screen.AnswerDialog(true);
        ASSERT_TRUE(Testing::StepUntil([] { return !Launcher::GameContext(); }));
        EXPECT_EQ(world.host.calls.Count("showDialog"), dialogs + 1);
    }
};

} // namespace

TEST_F(EnteringAGame, AGameTakesItsOwnWayOutAndLosesItsCacheOnlyWhenTheUpdateCannotBegin) {
    auto isCached = [](std::string name) {
        return Files::FolderExists(Application::CacheFolder() + "/packages/" + name);
    };
    enteringAs.clearsCacheAfterError = true;
    enteringAs.open = []() -> Task<> { throw Error("no scene"); };
    // The update succeeds here, and the failure comes from `open`.
    ExpectTheErrorExit();
    EXPECT_TRUE(log.Contains("no scene"));

    world.host.SetOnline(false);
    ExpectTheErrorExit();
    // Offline, the update returns false instead of raising, so the cache stays.
    EXPECT_TRUE(isCached("TestGame"));

    // This configuration has no entries for the packages, so ForGame raises. That alone deletes
    // the game's cache, and never the common one.
    Launcher::Model<GameConfigModel>()->SetGameConfig({.IsBridge = true});
    ExpectTheErrorExit();
    EXPECT_TRUE(isCached("Common") && !isCached("TestGame"));
}

TEST_F(EnteringAGame, AFullDiskIsNoFaultOfTheConnection) {
    auto full = FaultyDisk::Full(Application::CacheFolder());
    world.host.StartGame("TestGame");
    auto& dialog = world.host.screen.Dialog();
    ASSERT_TRUE(Testing::StepUntil([&] { return dialog.Value().has_value(); }, 120));
    // The context always sets giveUp, so this text is from the dialog of ShowErrorExitGame, not
    // from AskToRetry.
    EXPECT_EQ(dialog.Value()->message, CommonLanguages::Get(ELanguageKey::StorageFull));
}

TEST_F(EnteringAGame, AnOpeningThatBreaksOffAsCancelledHasFailed) {
    // As after a request that an error command has dealt with.
    enteringAs.open = []() -> Task<> { throw CancelledError(); };
    // The game's own token is not cancelled, so ExecuteCore goes on to giveUp.
    ExpectTheErrorExit();
}

TEST_F(EnteringAGame, AGameThatCountsItsOwnStepsKeepsTheLoadingScreenUntilItsBarIsFull) {
    float downloaded = 0;
    bool isOpened = false;
    Held bar = std::make_shared<Property<float>>();
    enteringAs.steps = {[&](float share) { downloaded = share; }, bar, std::make_shared<Property<std::string>>()};
    enteringAs.open = [&](this auto) -> Task<> {
        isOpened = true;
        co_return;
    };
    world.host.StartGame("TestGame");
    ASSERT_TRUE(Testing::StepUntil([&] { return isOpened; }, 120));
    // The game hears the whole share, not the 0.9 that the command's own bar would show.
    EXPECT_EQ(downloaded, 1);
    Testing::StepSeconds(1);
    // `open` has ended, but the screen watches `bar`, which is still at 0.
    EXPECT_TRUE(ViewHelper::GetMediator<InitLoadingMediator>());
    bar->Set(1);
    EXPECT_TRUE(Testing::StepUntil([] { return !ViewHelper::GetMediator<InitLoadingMediator>(); }));
}
