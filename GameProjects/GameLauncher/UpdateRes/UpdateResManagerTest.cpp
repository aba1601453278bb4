/*
 * Runs whole updates against packages that SetUp writes, packs and publishes in the fixture's CDN,
 * then checks results, listener calls and log entries. The listener is registered before a test
 * starts and collects into two lists: heard takes errors and endings as text, eighths takes the
 * progress. A test either awaits a whole run through Update or starts one itself and steps it to a
 * chosen point, where it cancels, destroys or competes with it. The last test needs none of this
 * and looks only at how a URL is put together.
 */
#include "GameLauncher/UpdateRes/UpdateResManager.h"
#include "engine/assets/Assets.h"
#include "engine/assets/packing/PackContent.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "engine/testing/Folders.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;
using Testing::Await;
using testing::ElementsAre;

namespace {

// The package Three has so many files, and so has Five.
struct PackageUpdate : LauncherFixture {
    void SetUp() override {
        // Three and five files make eight, so progress times 8 gives whole numbers: one file of
        // eight is 0.125, which is kept as 1.
        for (auto [name, count] : {std::pair("Three", 3), {"Five", 5}}) {
            for (int i = 0; i < count; ++i)
                Files::Write(folder / Format("source/{}/files/file{}.txt", name, i), Format("{} {}", name, i));
        }
        PackContent({folder / "source", folder / "packed", false});
        for (std::string name : {"Three", "Five"}) world.cdn.Publish(name, folder / ("packed/" + name));

        // The registration lasts only as long as listening is held. An ending is kept as its
        // message after "+" for success or "-" for failure, so a single string checks both.
        listening = manager->RegisterDownloadListener(
            {[this](auto& error) { heard.push_back("error in " + error.PackageName); },
             [this](auto& progress) { eighths.push_back(progress.Progress * 8); },
             [this](bool isSuccess, auto& msg) { heard.push_back((isSuccess ? "+" : "-") + msg); }});
    }

    UpdateResConfig Hosted(std::string name) { return {name, PlayMode::Host, "", world.cdn.Address(), "1.0"}; }
    UpdateResConfig Offline(std::string name) { return {name, PlayMode::Offline, folder / "packed"}; }
    bool Update(std::vector<UpdateResConfig> data) { return Await(manager->CheckUpdateRes(data, {})); }

    Testing::TempFolder folder;
    UpdateResManager* manager = UpdateResManager::Instance();
    Subscription listening;
    std::vector<std::string> heard;
    std::vector<float> eighths;
};

} // namespace

// The first run lacks all eight files and reports after each of them. The second finds nothing
// missing and so ends with the other success message.
TEST_F(PackageUpdate, ProgressCountsTheFilesOfAllPackagesAndASecondRunHasNothingToDo) {
    EXPECT_TRUE(Update({Hosted("Three"), Hosted("Five")}));
    EXPECT_THAT(eighths, ElementsAre(1, 2, 3, 4, 5, 6, 7, 8));
    EXPECT_TRUE(Update({Hosted("Three"), Offline("Five")}));
    EXPECT_THAT(heard, ElementsAre("+资源包下载成功 !", "+没有需要下载的资源 !"));
    EXPECT_TRUE(Assets::FindPackage("Three")->Ready() && Assets::FindPackage("Five")->Ready());
    EXPECT_THAT(log.Errors(), ElementsAre());
}

// Each faulty config stands before a good one for Five. That Five still does not exist after the
// loop shows that a run stops at its first failure and leaves later packages alone.
TEST_F(PackageUpdate, TheFirstFailureEndsTheRunWithItsMessageAndTheNextRunIsTaken) {
    auto unversioned = Hosted("Three");
    unversioned.resVersion = "";
    std::tuple<UpdateResConfig, const char*, const char*> cases[] = {
        {Offline(""), "-资源包初始化参数异常，packageName：", "Params Exception"},
        {unversioned, "-资源包初始化参数异常，packageName：Three", "Params Exception"},
        {Offline("None"), "-资源包初始化失败，packageName：None", "Initialize Failed !"},
        {{"Three", PlayMode::Custom}, "-资源包初始化失败，packageName：Three", "Initialize Failed !"},
        {{"Three", PlayMode(9)}, "-资源包初始化失败，packageName：Three", "Initialize Failed !"},
        {Hosted("../Three"), "-资源包初始化失败，packageName：../Three", "Initialize Failed !"},
        {Hosted("None"), "-资源包初始化失败，packageName：None", "Request Failed !"}};
    for (auto& [config, message, logged] : cases) {
        log.Clear();
        EXPECT_FALSE(Update({config, Hosted("Five")}));
        // The exchange empties heard, so each case is compared with its own message alone.
        EXPECT_THAT(std::exchange(heard, {}), ElementsAre(message));
        EXPECT_TRUE(log.Contains(logged)) << message;
    }
    EXPECT_FALSE(Assets::FindPackage("Five"));
    EXPECT_TRUE(Update({Hosted("Three")}));
}

TEST_F(PackageUpdate, AFileThatCannotBeHadIsReportedBeforeTheEnd) {
    // The file goes only after SetUp has packed and published Five, so Five is a known package
    // with one file that cannot be fetched.
    Files::Delete(Files::List(folder / "packed/Five", "*.txt").at(0));
    EXPECT_FALSE(Update({Hosted("Three"), Hosted("Five")}));
    EXPECT_THAT(heard, ElementsAre("error in Five", "-资源包下载失败，packageName：Five"));
}

TEST_F(PackageUpdate, TheFilesOfAnOlderVersionAreDeleted) {
    auto stale = Application::CacheFolder() + "/packages/Three/stale.txt";
    // A file that version 1.0 does not contain, put into the package's cache before the run.
    Files::Write(stale, "old");
    EXPECT_TRUE(Update({Hosted("Three")}));
    EXPECT_FALSE(Files::Exists(stale));
}

TEST_F(PackageUpdate, APackageThatIsDestroyedMeanwhileAndABrokenListenerLeaveItIdle) {
    auto run = manager->CheckUpdateRes({Hosted("Three"), Hosted("Five")}, {});
    // The rival replaces the fixture's listener although the run has already been started. It must
    // stay in scope until the run has been awaited, or its callbacks would no longer be called.
    auto rival = manager->RegisterDownloadListener(
        {.OnUpdateCallback = [](auto&) { Forget(Assets::FindPackage("Five")->Destroy()); },
         .OnUpdateResDoneCallback = [](bool, auto&) { throw Error("broken listener"); }});
    EXPECT_FALSE(Await(run));
    EXPECT_TRUE(log.Contains("broken listener"));
    EXPECT_EQ(manager->CurrentUpdateState(), EUpdateResState::Idle);
}

TEST_F(PackageUpdate, OneRunAtATimeAndACancelledOneMakesWayAtOnceWithoutCallingAListenerThatIsGone) {
    // The held request stops the first run while it initialises its package, which gives the test
    // a fixed point at which to compete with it.
    world.cdn.http.Inject("/Android/Three/*", {.held = true}, 1);
    CancellationSource closing;
    auto first = manager->CheckUpdateRes({Hosted("Three")}, closing.Token());
    ASSERT_TRUE(Testing::StepUntil([&] { return world.cdn.http.HeldCount() == 1; }));
    // The refused run tells the listener nothing: it is still registered here, and heard is empty
    // at the end.
    EXPECT_FALSE(Update({Hosted("Five")}));
    EXPECT_EQ(manager->CurrentUpdateState(), EUpdateResState::Initialize);

    // Disposing comes before cancelling, so that the end of the first run finds no listener.
    listening.Dispose();
    closing.Cancel();
    EXPECT_TRUE(Update({Hosted("Three")}));
    // The result can be read without waiting, because the first run had to end before the one
    // above could be taken.
    EXPECT_FALSE(first.Result());
    EXPECT_THAT(heard, ElementsAre());
}

TEST_F(PackageUpdate, ARunThatIsCancelledBeforeItsPackageGoesLogsNothing) {
    world.cdn.http.Inject("/Android/Three/*", {.held = true}, 1);
    CancellationSource closing;
    auto run = manager->CheckUpdateRes({Hosted("Three")}, closing.Token());
    ASSERT_TRUE(Testing::StepUntil([&] { return world.cdn.http.HeldCount() == 1; }));
    closing.Cancel();
    Await(Assets::FindPackage("Three")->Destroy());
    // Gives anything still pending after the cancelled run the time to log an error, which would
    // otherwise go unseen.
    Testing::StepSeconds(0.5);
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST(UpdateResConfig, TheBaseUrlMayEndInASlash) {
    for (auto base : {"http://cdn/Bundles", "http://cdn/Bundles/"}) {
        UpdateResConfig config{.packageName = "Zorvik", .resHost = base, .resVersion = "1.0"};
        EXPECT_EQ(config.GetHostServerURL(), "http://cdn/Bundles/Android/Zorvik/1.0");
    }
}
