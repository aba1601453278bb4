/*
 * Tests how the game's package reaches the device and what the player sees when it can't. The
 * tests start the game through the fixture, which reports "running" or the text of the question on
 * screen. They change what the content server publishes, inject faults into its answers or fill
 * the disk, then count requests or retry. A retry must succeed once the cause is gone.
 */
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Views/InitLoadingView/InitLoadingMediator.h"
#include "TestGame/Tests/TestGameRoad.h"
#include "engine/assets/packing/PackContent.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/FaultyDisk.h"
#include "engine/testing/Folders.h"

namespace TestGame {

using testing::ElementsAre;
using Testing::StepUntil;

// Keeps the path below the content folder, so that the copy lies where PackContent looks for the
// package TestGame: "scenes/A.xml" ends up in "source/TestGame/scenes/A.xml" of the given folder.
static void CopySource(const std::string& file, const std::string& folder) {
    auto path = "/TestGame/" + file;
    Files::Copy(Testing::SourceFolder() + "/content" + path, folder + "/source" + path);
}

TEST_F(TestGameRoad, DownloadsRunsAsksTheServerLeavesAndStartsAgainWithoutADownload) {
    ASSERT_EQ(Start(), "running");
    // Taking the count also clears the recorded requests, so the zero expected below covers the
    // second start alone.
    EXPECT_GT(TakeDownloads(), 10);
    EXPECT_TRUE(StepUntil([] { return Home()->View()->Status->GetText() == "Online, for app 3.0.0"; }));

    Home()->View()->Leave->Click();
    ASSERT_TRUE(StepUntil(IsInLobby));
    EXPECT_THAT(world.host.calls.Lines("changeState"),
                ElementsAre(R"(changeState(1, ""))", R"(changeState(2, "TestGame"))", R"(changeState(3, "TestGame"))"));

    ASSERT_EQ(Start(), "running");
    EXPECT_EQ(TakeDownloads(), 0);
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST_F(TestGameRoad, ANewVersionFetchesOnlyWhatHasChanged) {
    Testing::TempFolder folder;
    CopySource("scenes/TestGameScene.xml", folder.Path());
    CopySource("texts/tblanguageconfig/About.json", folder.Path());
    // Writes, packs and publishes a tiny game whose versions differ only in the name of one text
    // object in HomeView.
    auto publish = [&](std::string title) {
        constexpr auto Home = R"(<HomeView>
            <Text name="{}" field="Status"/><Button field="Leave"/><Button field="About"/>
        </HomeView>)";
        Files::Write(folder / "source/TestGame/layouts/HomeView.xml", Format(Home, title));
        PackContent({folder / "source", folder / "packed", false});
        world.cdn.Publish("TestGame", folder / "packed/TestGame");
    };
    publish("Old");
    ASSERT_EQ(Start(), "running");
    Close();

    publish("New");
    // Drops the requests of the first start, so that only those of the update are counted.
    TakeDownloads();
    ASSERT_EQ(Start(), "running");
    EXPECT_EQ(Home()->View()->Status->Owner()->Name(), "New");
    // The scene and the text table are the same in both versions, so just the changed layout is
    // fetched. Catalogs and manifests don't count.
    EXPECT_EQ(TakeDownloads(), 1);
}

TEST_F(TestGameRoad, ACutAndADamagedFileAreMadeGoodWithoutAQuestion) {
    // Each fault is used up after one request: the first answer is cut, the second damaged, and
    // the third can succeed. Hence at least three requests.
    world.cdn.http.Inject(LargestFile(), {.cutAfter = 1000}, 1);
    world.cdn.http.Inject(LargestFile(), {.damaged = true}, 1);
    EXPECT_EQ(Start(), "running");
    EXPECT_GE(world.cdn.http.Count(LargestFile()), 3);
}

TEST_F(TestGameRoad, AFileThatStaysDamagedEndsInAQuestion) {
    // Without a count the fault stays until ClearFaults, so repeated attempts can't get past it.
    world.cdn.http.Inject(LargestFile(), {.damaged = true});
    EXPECT_EQ(Start(), "Loading failed. Please try again");
    EXPECT_TRUE(log.Contains("资源包下载失败，packageName：TestGame"));
    Testing::StepSeconds(0.3);
    float bar = ViewHelper::GetMediator<InitLoadingMediator>()->View()->LoadingProgressBar->Value();
    EXPECT_TRUE(bar > 0 && bar < 1) << bar;
    world.cdn.http.ClearFaults();
    EXPECT_EQ(Retry(), "running");
}

TEST_F(TestGameRoad, AFullDiskEndsInAQuestion) {
    auto full = FaultyDisk::Full(Application::CacheFolder(), 100'000);
    EXPECT_EQ(Start(), "Not enough storage space");
    full.Dispose();
    EXPECT_EQ(Retry(), "running");
    EXPECT_FALSE(log.Contains("Cannot load")) << "The question must do without the sounds that have not arrived";
}

TEST_F(TestGameRoad, AConfigurationWithoutTheGameOrAPackageWithoutItsSceneEndsInAQuestion) {
    auto config = Launcher::Model<GameConfigModel>();
    // This configuration sets nothing but the bridge flag, so the start already fails at the
    // package Common. The built-in configuration must be back before the next retry, or that would
    // fail for the same reason.
    config->SetGameConfig({.IsBridge = true});
    EXPECT_EQ(Start(), "Loading failed. Please try again");
    EXPECT_TRUE(log.Contains("gameName：Common"));
    config->SetGameConfig(GameConfig::Builtin().value());

    Testing::TempFolder folder;
    // The package holds a text table but no scene, so it can be published and yet not be started.
    CopySource("texts/tblanguageconfig/About.json", folder.Path());
    PackContent({folder / "source", folder / "packed", false});
    world.cdn.Publish("TestGame", folder / "packed/TestGame");
    EXPECT_EQ(Retry(), "Loading failed. Please try again");
    EXPECT_TRUE(log.Contains("TestGameScene"));

    world.cdn.Publish("TestGame", world.settings.contentFolder + "/TestGame");
    EXPECT_EQ(Retry(), "running");
}

} // namespace TestGame
