#include "TestGame/TestGameContext.h"
#include "GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameLauncher/DevTools/SimulateStartGameView.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameManagerModel.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "GameLauncher/TopView/TopView.h"
#include "GameLauncher/Views/CommonRankView/CommonRankMediator.h"
#include "GameLauncher/Views/InitLoadingView/InitLoadingMediator.h"
#include "GameLauncher/Views/MessageBoxView/CommonMessgeBoxMediator.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "TestGame/Gallery/OverlayShowcases.h"
#include "TestGame/Gallery/Showcase.h"
#include "TestGame/Gallery/Studio/StudioMediator.h"
#include "TestGame/HomeMediator.h"
#include "TestGame/TestGameTypes.h"
#include "engine/assets/Assets.h"
#include "engine/assets/packing/PackContent.h"
#include "engine/io/Application.h"
#include "engine/io/CrashReports.h"
#include "engine/io/FaultyDisk.h"
#include "engine/io/Files.h"
#include "engine/tasks/Background.h"
#include "engine/testing/Folders.h"
#include "engine/testing/HeapWatch.h"
#include "engine/testing/Settings.h"
#include "engine/ui/text/GlyphAtlas.h"
#include "foundation/Log.h"
#include "kits/reports/CairnelSenderService.h"
#include "setup/StartPanel.h"
#include "setup/testing/PlayFixture.h"
#include <random>

using namespace TestGame;
using testing::ElementsAre;
using Testing::StepUntil;

namespace {

struct TestGameRoad : LauncherFixture {
    void SetUp() override {
        // The types are registered before the launcher boots, so that it can find the game by
        // name.
        TypeRegistry::Add(TestGameTypes());
        BootLauncher();
    }

    // Three things must hold together: no game context, no start or close under way, and the
    // lobby's scene loaded. One alone may be true in the middle of a change.
    static bool IsInLobby() {
        return !Launcher::GameContext() && !Launcher::Model<GameManagerModel>()->IsProgressing() &&
               Scenes::IsLoaded("GameLobby");
    }
    static Held<HomeMediator> Home() { return ViewHelper::GetMediator<HomeMediator>(); }
    static Held<CommonMessgeBoxMediator> Question() { return ViewHelper::GetMediator<CommonMessgeBoxMediator>(); }
    static void Answer(bool retry) {
        // Without a question this only steps a frame, so the random test may call it at any time.
        if (Question()) (retry ? Question()->View()->RetryBtn : Question()->View()->ExitBtn)->Click();
        Testing::StepFrames(1);
    }

    // Gives the question that the player is asked, or "running".
    std::string Outcome() {
        // Whichever comes first ends the wait. If neither comes within the limit, "stuck" shows up
        // in the comparison instead of a hang.
        if (!StepUntil([] { return Home() || Question(); }, 120)) return "stuck";
        return Home() ? "running" : Question()->View()->Tip->GetText();
    }
    std::string Start() {
        // The tests compare the questions by their English texts.
        world.host.language.Set(StandIns::HostLanguage::English);
        world.host.StartGame("TestGame");
        return Outcome();
    }
    std::string Retry() {
        // A question must be open, or nothing is pressed and Outcome just waits for what comes.
        Answer(true);
        return Outcome();
    }
    void Close() {
        world.host.CloseGame("TestGame");
        // A failed assertion leaves only this helper; the test itself goes on.
        ASSERT_TRUE(StepUntil(IsInLobby));
    }

    // A file that is fetched only when the package's versions and manifest have arrived.
    std::string LargestFile() const {
        auto files = Files::List(world.settings.contentFolder + "/TestGame", "*.png");
        auto largest = std::ranges::max(files, {}, Files::Size);
        // Keeps the name with its slash: a largest file ".../big.png" becomes
        // "/Android/TestGame/1.0/big.png".
        return "/Android/TestGame/1.0" + largest.substr(largest.rfind('/'));
    }

    // The files of the packages that were fetched since this was last asked, without versions and manifests.
    int TakeDownloads() {
        auto count = std::ranges::count_if(world.cdn.http.Requests(), [](auto& request) {
            return !request.path.ends_with("Catalog.json") && !request.path.ends_with(".manifest");
        });
        // Cleared after counting, so that the next call sees only newer requests.
        world.cdn.http.ClearRequests();
        return int(count);
    }

    // Brings all that rightly remembers the past, up to a limit, into one and the same state. Needs the network.
    void SettleBoundedStores() {
        using Kesto::Kit::Cairnel::CairnelSenderService;
        auto reports = Launcher::Service<CairnelSenderService>();
        // Quiet means that no report waits and no work runs outside the frames.
        auto isQuiet = [&] { return reports->WaitingReports().empty() && !OutsideWork::Any(); };
        Testing::StepSeconds(10);
        // These wait for the next error once the network has been away.
        CrashReports::Flush();
        EXPECT_TRUE(StepUntil(isQuiet, 120));

        // Equal lines push all others out of the list of failed reports, and out of the crash reports' trail.
        world.host.SetOnline(false);
        // As many lines as the list holds, sent offline so that each of them fails and takes a
        // place.
        for (size_t line = 0; line < CairnelSenderService::MaxFailedReports; ++line) Log::Info("Filler");
        while (!isQuiet()) frame.Step(1);
        Testing::StepSeconds(10);
        world.host.SetOnline(true);

        // Vertex buffers pass from canvas to canvas and keep their largest size, for as long as any canvas shows.
        auto canvases = {Scenes::FindObject("Lobby"), Scenes::FindObject("TopViewCanvas"),
                         TopView::Instance()->Owner()};
        // All three are hidden together, so that no canvas shows for a moment and the buffers are
        // let go. Showing them again builds fresh ones.
        for (bool isShown : {false, true}) {
            for (auto& canvas : canvases) canvas->SetActive(isShown);
            Testing::StepFrames(2);
        }
        GlyphAtlas::Clear();
        world.ClearRecords();
        log.Clear();
    }
};

} // namespace

// The plain road twice over: the first start downloads, the second must do without.
TEST_F(TestGameRoad, DownloadsRunsAsksTheServerLeavesAndStartsAgainWithoutADownload) {
    ASSERT_EQ(Start(), "running");
    // The count also sets the requests back to none for the second start.
    EXPECT_GT(TakeDownloads(), 10);
    EXPECT_TRUE(StepUntil([] { return Home()->View()->Status->GetText() == "Online, for app 3.0.0"; }));

    Home()->View()->Leave->Click();
    ASSERT_TRUE(StepUntil(IsInLobby));
    // The whole list is compared, so a state reported twice or out of order fails as well.
    EXPECT_THAT(world.host.calls.Lines("changeState"),
                ElementsAre(R"(changeState(1, ""))", R"(changeState(2, "TestGame"))", R"(changeState(3, "TestGame"))"));

    ASSERT_EQ(Start(), "running");
    EXPECT_EQ(TakeDownloads(), 0);
    EXPECT_THAT(log.Errors(), ElementsAre());
}

// A dialog of the first game is still open when the host closes that game and starts it anew.
TEST_F(TestGameRoad, AnUnansweredErrorGoesWithItsGameAndDoesNotCloseTheNext) {
    ASSERT_EQ(Start(), "running");
    Forget(Launcher::Command<AppErrorShowDialogCommand>()->Execute("Lost", "OK"));
    ASSERT_TRUE(StepUntil([&] { return world.host.screen.Dialog().Value().has_value(); }));
    world.host.CloseGame();
    EXPECT_EQ(Start(), "running");
    ASSERT_TRUE(StepUntil([&] { return !world.host.screen.Dialog().Value() && Home(); }));
    // Leaves time for a late answer of the old dialog to reach the new game.
    Testing::StepSeconds(0.5);
    // An answer credited to the wrong game would show as a request to close it.
    EXPECT_EQ(world.host.calls.Count("closeGame"), 0);
}

TEST_F(TestGameRoad, ANewVersionFetchesOnlyWhatHasChanged) {
    Testing::TempFolder folder;
    std::string scene = "TestGame/scenes/TestGameScene.xml";
    // The home cannot open without this scene, so the small package needs a copy of it. It stays
    // the same in both versions.
    Files::Copy(Testing::SourceFolder() + "/content/" + scene, folder / ("source/" + scene));
    auto publish = [&](std::string title) {
        // The title becomes the name of the text's object, by which the test can tell which
        // version is running.
        Files::Write(folder / "source/TestGame/layouts/HomeView.xml",
                     R"(<HomeView><Text name=")" + title + R"(" field="Status"/><Button field="Leave"/></HomeView>)");
        PackContent({folder / "source", folder / "packed", false});
        world.cdn.Publish("TestGame", folder / "packed/TestGame");
    };
    publish("Old");
    ASSERT_EQ(Start(), "running");
    Close();

    publish("New");
    // Forgets the requests of the first version.
    TakeDownloads();
    ASSERT_EQ(Start(), "running");
    EXPECT_EQ(Home()->View()->Status->Owner()->Name(), "New");
    // Only the layout differs between the two packages; the scene must come from what is already
    // there.
    EXPECT_EQ(TakeDownloads(), 1);
}

TEST_F(TestGameRoad, ACutAndADamagedFileAreMadeGoodWithoutAQuestion) {
    // Each fault strikes once. The first try is cut after 1000 bytes, the next is damaged and the
    // third arrives whole, which makes the three requests expected below.
    world.cdn.http.Inject(LargestFile(), {.cutAfter = 1000}, 1);
    world.cdn.http.Inject(LargestFile(), {.damaged = true}, 1);
    EXPECT_EQ(Start(), "running");
    EXPECT_GE(world.cdn.http.Count(LargestFile()), 3);
}

TEST_F(TestGameRoad, AFileThatStaysDamagedEndsInAQuestion) {
    // Without a count the fault strikes each time, so repeating the download does not help.
    world.cdn.http.Inject(LargestFile(), {.damaged = true});
    EXPECT_EQ(Start(), "Loading failed. Please try again");
    EXPECT_TRUE(log.Contains("资源包下载失败，packageName：TestGame"));
    Testing::StepSeconds(0.3);
    float bar = ViewHelper::GetMediator<InitLoadingMediator>()->View()->LoadingProgressBar->Value();
    // The bar must stop on the way, neither empty nor full, as the download has failed in the
    // middle.
    EXPECT_TRUE(bar > 0 && bar < 1) << bar;
    // The retry can succeed only once the fault is gone.
    world.cdn.http.ClearFaults();
    EXPECT_EQ(Retry(), "running");
}

TEST_F(TestGameRoad, AFullDiskEndsInAQuestion) {
    // The cache folder takes 100,000 bytes and then reports a full disk.
    auto full = FaultyDisk::Full(Application::CacheFolder(), 100'000);
    EXPECT_EQ(Start(), "Not enough storage space");
    // Gives the room back before the retry.
    full.Dispose();
    EXPECT_EQ(Retry(), "running");
    EXPECT_FALSE(log.Contains("Cannot load")) << "The question must do without the sounds that have not arrived";
}

// Two causes that lead to the same question, one after the other in a single run. The log tells
// them apart.
TEST_F(TestGameRoad, AConfigurationWithoutTheGameOrAPackageWithoutItsSceneEndsInAQuestion) {
    auto config = Launcher::Model<GameConfigModel>();
    // A configuration with nothing but the bridge flag, so the game is not found in it.
    config->SetGameConfig({.IsBridge = true});
    EXPECT_EQ(Start(), "Loading failed. Please try again");
    EXPECT_TRUE(log.Contains("gameName：Common"));
    // Put back before the retry, so that the next failure can come only from the package.
    config->SetGameConfig(GameConfig::Builtin().value());

    Testing::TempFolder folder;
    // The package is sound in itself but holds just a table, so the download succeeds and the
    // scene is missing.
    Files::Write(folder / "source/TestGame/tables/Unused.json", "{}");
    PackContent({folder / "source", folder / "packed", false});
    world.cdn.Publish("TestGame", folder / "packed/TestGame");
    EXPECT_EQ(Retry(), "Loading failed. Please try again");
    EXPECT_TRUE(log.Contains("TestGameScene"));

    // With the real content back, the same question must lead into the game.
    world.cdn.Publish("TestGame", world.settings.contentFolder + "/TestGame");
    EXPECT_EQ(Retry(), "running");
}

TEST_F(TestGameRoad, TheHostMayCloseTheGameAtAnyPointOfASecondTry) {
    ASSERT_EQ(Start(), "running");
    Close();
    // The waits grow as 0, 1, 2, 4, 7, 11, 17 frames: close together at first, where much happens,
    // and wider later. The loop ends once the home has opened before the close.
    for (int frames = 0, opened = false; !opened; frames += 1 + frames / 2) {
        // Going offline brings up the question, so that each round begins from the same point.
        world.host.SetOnline(false);
        ASSERT_EQ(Start(), "No network connection");
        world.host.SetOnline(true);
        Answer(true);
        int stepped = 0;
        // Stops after the given number of frames or when the home opens, and notes which of the
        // two it was.
        ASSERT_TRUE(StepUntil([&] { return (opened = bool(Home())) || stepped++ == frames; }));
        Close();
        // Work left over from the closed game gets a chance to show itself, which it must not.
        Testing::StepFrames(3);
        ASSERT_TRUE(IsInLobby() && !Home() && !Question()) << frames;
    }
    EXPECT_EQ(log.Count("MissingReference"), 0);
}

TEST_F(TestGameRoad, WithoutNetworkThePlayerIsAskedAndMayQuitOrTheHostMayClose) {
    world.host.SetOnline(false);
    EXPECT_EQ(Start(), "No network connection");
    // Still offline, a retry leads back to the same question.
    EXPECT_EQ(Retry(), "No network connection");
    // First the player quits by the question, then below the host closes the game over it.
    Answer(false);
    EXPECT_TRUE(StepUntil(IsInLobby));

    EXPECT_EQ(Start(), "No network connection");
    Close();
    EXPECT_FALSE(Question());
}

TEST_F(TestGameRoad, AFullScreenHidesTheHomeAndComesBackFromTheCache) {
    ASSERT_EQ(Start(), "running");
    auto studio = ViewHelper::LoadSubView<StudioMediator>(Home());
    auto view = studio->View();
    EXPECT_FALSE(Home()->Visible());
    // False keeps the screen in the cache instead of destroying it.
    ViewHelper::Remove(studio, false);
    EXPECT_TRUE(Home()->Visible() && !view->ActiveAndEnabled());
    // The same view must come back, not a new one that looks like it.
    EXPECT_EQ(ViewHelper::LoadSubView<StudioMediator>(Home())->View(), view);
    EXPECT_TRUE(view->ActiveAndEnabled());
    Close();
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST_F(TestGameRoad, TheStartPanelRunsTheGameWithoutTheBridgeAndComesBackAfterIt) {
    Setup::UseStartPanel(world);
    auto panel = [] { return TopView::Instance()->GetView<SimulateStartGameView>("SimulateStartGameView", false); };
    // The second round shows that the panel has come back in working order.
    for (int round = 0; round < 2; round++) {
        ASSERT_TRUE(StepUntil([&] { return IsInLobby() && panel() && panel()->ActiveAndEnabled(); }));
        panel()->Btn_EnterGame->Click();
        ASSERT_EQ(Outcome(), "running");
        EXPECT_TRUE(StepUntil([] { return Home()->View()->Status->GetText() == "Online, for app 3.0.0"; }));
        EXPECT_FALSE(panel()->ActiveAndEnabled());
        Home()->View()->Leave->Click();
    }
    // Started from the panel, the game must not have sent the host a single request.
    EXPECT_EQ(world.host.calls.Count("request"), 0);
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST_F(TestGameRoad, TheBackKeyClosesWhatLiesOnTopAndAtHomeAsksBeforeItLeaves) {
    ASSERT_EQ(Start(), "running");
    auto box = [] { return ViewHelper::GetMediator<MessageBoxMediator>(); };
    // Presses the key once and waits for what should follow.
    auto backLeadsTo = [&](auto condition) {
        world.host.PressBack();
        return StepUntil(condition);
    };
    ViewHelper::LoadSubView<StudioMediator>(Home());
    // The screen must go without the box appearing: one press does one thing.
    EXPECT_TRUE(backLeadsTo([&] { return Home()->Visible() && !box(); }));
    // It has no answer of its own.
    ViewHelper::LoadSubView<CommonRankMediator>(Home());
    EXPECT_TRUE(backLeadsTo([&] { return Home()->Visible() && !box(); }));
    // At home the first press opens the box, and the next one closes it again without leaving.
    EXPECT_TRUE(backLeadsTo([&] { return bool(box()); }));
    EXPECT_TRUE(backLeadsTo([&] { return !box(); }));
    ASSERT_TRUE(backLeadsTo([&] { return bool(box()); }));
    Testing::StepSeconds(0.35);
    // The second button is the one that HomeMediator takes as the wish to leave.
    Gestures::Tap(box()->View()->Btn2->Owner());
    EXPECT_TRUE(StepUntil(IsInLobby));
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST_F(TestGameRoad, EveryShowcaseMayBePressedTwiceAndTheGameClosedInTheMiddle) {
    ASSERT_EQ(Start(), "running");
    auto home = Home();
    for (auto& showcase : AllShowcases()) {
        ViewHelper::RemoveAllSubView(home);
        // No frame passes between the two presses, so the second meets a showcase that may still
        // be opening.
        for (int press = 0; press < 2; ++press) Forget(showcase.show(Launcher::GameContext(), home));
        Testing::StepFrames(1);
        EXPECT_THAT(log.Errors(), ElementsAre()) << showcase.name;
        // Cleared each time, so that an error is blamed on the showcase that caused it.
        log.Clear();
    }
    Close();
    // Timers of the showcases may still be running when the game has gone, and must do no harm
    // there.
    Testing::StepSeconds(7);
    EXPECT_THAT(log.Errors(), ElementsAre());
    // No showcase may leave the launcher's bridge setting changed.
    EXPECT_TRUE(Launcher::Model<GameConfigModel>()->IsBridge());
}

TEST_F(TestGameRoad, EveryOverlayMayBeLeftAloneUntilItsTimersHaveRun) {
    ASSERT_EQ(Start(), "running");
    for (auto& showcase : OverlayShowcases()) {
        Forget(showcase.show(Launcher::GameContext(), Home()));
        // Eight seconds in long steps, without a touch, so that what closes an overlay is its own
        // timer.
        for (int second = 0; second < 8; ++second) frame.Step(1);
        EXPECT_THAT(log.Errors(), ElementsAre()) << showcase.name;
    }
}

TEST_F(PlayFixture, TheTestGameIsPlayedByHandAndThenAtRandom) {
    world.host.language.Set(StandIns::HostLanguage::English);
    PlayGame("TestGame", TestGameTypes());
    hand.SeeGone("InitLoadingView");
    hand.Tap("Studio");
    hand.See("StudioView");
    // The back key of the host closes the screen here, as it would on a phone.
    world.host.PressBack();
    hand.SeeGone("StudioView");
    // The gallery has damaged pictures and tools that complain, so other errors are in order.
    PlayAtRandom(10);
    EXPECT_EQ(log.Count("MissingReference"), 0);
}

// Measures the heap twice in the same settled lobby, with a long random play between. Growth that
// comes with each start then stands out against what is filled only once.
TEST_F(TestGameRoad, AThousandRandomEventsEndInTheLobbyWithTheMemoryOfTheBeginning) {
    // The seed is fixed unless set from outside, so a failing run can be repeated.
    std::mt19937 random(Testing::Setting("OSTREL_SEED", 1));
    // Forty starts set the limit below to 30 blocks, so a single block lost at each start is
    // already too much.
    constexpr int LeastStarts = 40;
    Testing::HeapWatch heap;
    // Its thread takes the lines whenever it gets round to it.
    Log::SetLogWriter(nullptr);
    int starts = 0;
    // Counts the starts that get as far as the running state, not the attempts.
    auto counting = world.host.State().SubscribeChanges(
        [&](auto state) { starts += state == StandIns::GameLayerState::StartGame; });
    auto play = [&](int events) {
        while (events-- > 0) {
            // Half of the picks name this game. The others try different names and an empty one.
            const char* games[] = {"TestGame", "TestGame", "TestGame", "Zorvik", "Chess", ""};
            // Two cases of eight start a game, so that more is begun than closed.
            switch (random() % 8) {
            case 0:
            case 1: world.host.StartGame(games[random() % 6]); break;
            case 2: world.host.CloseGame(games[random() % 6]); break;
            case 3: world.host.SetFocus(random() % 2); break;
            // Offline in one case of four, or hardly a start would get through.
            case 4: world.host.SetOnline(random() % 4); break;
            case 5: Answer(random() % 2); break;
            case 6: world.host.PressBack(); break;
            // Waits for a state of rest now and then, so that some starts get to their end.
            default: ASSERT_TRUE(StepUntil([] { return IsInLobby() || Home() || Question(); }, 120));
            }
            // No to three frames, so that events also meet in the same frame.
            Testing::StepFrames(random() % 4);
        }
    };
    // Brings the launcher to the same point before each measurement: online, in focus, and after
    // one whole start and close.
    auto memoryInLobby = [&] {
        world.host.SetOnline(true);
        world.host.SetFocus(true);
        // Random play may stop anywhere, so whatever runs is closed first.
        Close();
        EXPECT_EQ(Start(), "running");
        Close();
        SettleBoundedStores();
        return heap.Now();
    };

    // The text shaper keeps a plan for each typeface and script that it has met, so it meets them all beforehand.
    world.host.SetOnline(false);
    // The question, the home and the box that asks before leaving are each shown once here.
    ASSERT_EQ(Start(), "No network connection");
    world.host.SetOnline(true);
    ASSERT_EQ(Retry(), "running") << testing::PrintToString(log.Errors());
    world.host.PressBack();
    ASSERT_TRUE(StepUntil([] { return bool(ViewHelper::GetMediator<MessageBoxMediator>()); }));
    // A short play fills what is filled only once, before the first measurement.
    play(100);
    auto before = memoryInLobby();
    // Taken in the quiet lobby; the same number must be waiting at the end.
    int waiting = RunningCoroutines();
    // The starts made while warming up do not count.
    starts = 0;
    play(1000);
    // With fewer the random play has hardly run the game.
    EXPECT_GT(starts, 5);
    // How many of the starts get through depends on seed and timing.
    world.host.SetOnline(true);
    // Tops the starts up to the forty that the limits are reckoned with. Close stands first, as
    // the play may have left a game open.
    for (Close(); starts < LeastStarts; Close()) ASSERT_EQ(Start(), "running");
    EXPECT_EQ(log.Count("MissingReference"), 0);

    auto after = memoryInLobby();
    auto blocks = after.blocks - before.blocks, bytes = after.bytes - before.bytes;
    std::printf("%d starts, %+ld blocks, %+ld bytes\n", starts, blocks, bytes);
    // Checked before the skip, as counting coroutines needs no heap measurement.
    EXPECT_EQ(RunningCoroutines(), waiting);
    if (!Testing::HeapWatch::Works) GTEST_SKIP() << "Memory is measured only with the sanitizers";
    // What remains is the room that lists and queues have once needed: about ten blocks, and a few kilobytes.
    EXPECT_LT(blocks, LeastStarts * 3 / 4);
    // Spread over forty starts, this allows 625 bytes for each.
    EXPECT_LT(bytes, 25'000);
}
