#include "GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameLauncher/DevTools/SimulateStartGameView.h"
#include "GameLauncher/TopView/TopView.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "TestGame/Tests/TestGameRoad.h"
#include "engine/io/CrashReports.h"
#include "engine/tasks/Background.h"
#include "engine/testing/HeapWatch.h"
#include "engine/testing/Settings.h"
#include "engine/ui/text/GlyphAtlas.h"
#include "foundation/Log.h"
#include "kits/reports/CairnelSenderService.h"
#include "setup/StartPanel.h"
#include <random>

namespace TestGame {

using testing::ElementsAre;
using Testing::StepUntil;

struct MemoryRoad : TestGameRoad {
    // Brings all that rightly remembers the past, up to a limit, into one and the same state. Needs the network.
    void SettleBoundedStores() {
        using Kesto::Kit::Cairnel::CairnelSenderService;
        auto reports = Launcher::Service<CairnelSenderService>();
        auto isQuiet = [&] { return reports->WaitingReports().empty() && !OutsideWork::Any(); };
        Testing::StepSeconds(10);
        // These wait for the next error once the network has been away.
        CrashReports::Flush();
        EXPECT_TRUE(StepUntil(isQuiet, 120));

        // Equal lines push all others out of the list of failed reports, and out of the crash reports' trail.
        world.host.SetOnline(false);
        for (size_t line = 0; line < CairnelSenderService::MaxFailedReports; ++line) Log::Info("Filler");
        while (!isQuiet()) frame.Step(1);
        Testing::StepSeconds(10);
        world.host.SetOnline(true);

        // Vertex buffers pass from canvas to canvas and keep their largest size, for as long as any canvas shows.
        auto canvases = {Scenes::FindObject("Lobby"), Scenes::FindObject("TopViewCanvas"),
                         TopView::Instance()->Owner()};
        for (bool isShown : {false, true}) {
            for (auto& canvas : canvases) canvas->SetActive(isShown);
            Testing::StepFrames(2);
        }
        GlyphAtlas::Clear();
        world.ClearRecords();
        log.Clear();
    }
};

TEST_F(TestGameRoad, AnUnansweredErrorGoesWithItsGameAndDoesNotCloseTheNext) {
    ASSERT_EQ(Start(), "running");
    Forget(Launcher::Command<AppErrorShowDialogCommand>()->Execute("Lost", "OK"));
    ASSERT_TRUE(StepUntil([&] { return world.host.screen.Dialog().Value().has_value(); }));
    world.host.CloseGame();
    EXPECT_EQ(Start(), "running");
    ASSERT_TRUE(StepUntil([&] { return !world.host.screen.Dialog().Value() && Home(); }));
    Testing::StepSeconds(0.5);
    EXPECT_EQ(world.host.calls.Count("closeGame"), 0);
}

TEST_F(TestGameRoad, TheHostMayCloseTheGameAtAnyPointOfASecondTry) {
    ASSERT_EQ(Start(), "running");
    Close();
    for (int frames = 0, opened = false; !opened; frames += 1 + frames / 2) {
        world.host.SetOnline(false);
        ASSERT_EQ(Start(), "No network connection");
        world.host.SetOnline(true);
        Answer(true);
        int stepped = 0;
        ASSERT_TRUE(StepUntil([&] { return (opened = bool(Home())) || stepped++ == frames; }));
        Close();
        Testing::StepFrames(3);
        ASSERT_TRUE(IsInLobby() && !Home() && !Question()) << frames;
    }
    EXPECT_EQ(log.Count("MissingReference"), 0);
}

TEST_F(TestGameRoad, WithoutNetworkThePlayerIsAskedAndMayQuitOrTheHostMayClose) {
    world.host.SetOnline(false);
    EXPECT_EQ(Start(), "No network connection");
    EXPECT_EQ(Retry(), "No network connection");
    Answer(false);
    EXPECT_TRUE(StepUntil(IsInLobby));

    EXPECT_EQ(Start(), "No network connection");
    Close();
    EXPECT_FALSE(Question());
}

TEST_F(TestGameRoad, TheStartPanelRunsTheGameWithoutTheBridgeAndComesBackAfterIt) {
    Setup::UseStartPanel(world);
    auto panel = [] { return TopView::Instance()->GetView<SimulateStartGameView>("SimulateStartGameView", false); };
    for (int round = 0; round < 2; round++) {
        ASSERT_TRUE(StepUntil([&] { return IsInLobby() && panel() && panel()->ActiveAndEnabled(); }));
        panel()->Btn_EnterGame->Click();
        ASSERT_EQ(Outcome(), "running");
        EXPECT_TRUE(StepUntil([] { return Home()->View()->Status->GetText().contains("3.0.0"); }));
        EXPECT_FALSE(panel()->ActiveAndEnabled());
        Home()->View()->Leave->Click();
    }
    EXPECT_EQ(world.host.calls.Count("request"), 0);
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST_F(MemoryRoad, AThousandRandomEventsEndInTheLobbyWithTheMemoryOfTheBeginning) {
    std::mt19937 random(Testing::Setting("OSTREL_SEED", 1));
    constexpr int LeastStarts = 40;
    Testing::HeapWatch heap;
    // Its thread takes the lines whenever it gets round to it.
    Log::SetLogWriter(nullptr);
    int starts = 0;
    auto counting = world.host.State().SubscribeChanges(
        [&](auto state) { starts += state == StandIns::GameLayerState::StartGame; });
    auto play = [&](int events) {
        while (events-- > 0) {
            const char* games[] = {"TestGame", "TestGame", "TestGame", "Zorvik", "Chess", ""};
            switch (random() % 8) {
            case 0:
            case 1: world.host.StartGame(games[random() % 6]); break;
            case 2: world.host.CloseGame(games[random() % 6]); break;
            case 3: world.host.SetFocus(random() % 2); break;
            case 4: world.host.SetOnline(random() % 4); break;
            case 5: Answer(random() % 2); break;
            case 6: world.host.PressBack(); break;
            default: ASSERT_TRUE(StepUntil([] { return IsInLobby() || Home() || Question(); }, 120));
            }
            Testing::StepFrames(random() % 4);
        }
    };
    auto memoryInLobby = [&] {
        world.host.SetOnline(true);
        world.host.SetFocus(true);
        Close();
        EXPECT_EQ(Start(), "running");
        Close();
        SettleBoundedStores();
        return heap.Now();
    };

    // The text shaper keeps a plan for each typeface and script that it has met, so it meets them all beforehand.
    world.host.SetOnline(false);
    ASSERT_EQ(Start(), "No network connection");
    world.host.SetOnline(true);
    ASSERT_EQ(Retry(), "running") << testing::PrintToString(log.Errors());
    world.host.PressBack();
    ASSERT_TRUE(StepUntil([] { return bool(ViewHelper::GetMediator<MessageBoxMediator>()); }));
    play(100);
    auto before = memoryInLobby();
    int waiting = RunningCoroutines();
    starts = 0;
    play(1000);
    EXPECT_GT(starts, 5);
    // How many of the starts get through depends on seed and timing.
    world.host.SetOnline(true);
    for (Close(); starts < LeastStarts; Close()) ASSERT_EQ(Start(), "running");
    EXPECT_EQ(log.Count("MissingReference"), 0);

    auto after = memoryInLobby();
    auto blocks = after.blocks - before.blocks, bytes = after.bytes - before.bytes;
    std::printf("%d starts, %+ld blocks, %+ld bytes\n", starts, blocks, bytes);
    EXPECT_EQ(RunningCoroutines(), waiting);
    if (!Testing::HeapWatch::Works) GTEST_SKIP() << "Memory is measured only with the sanitizers";
    // What remains is the room that lists and queues have once needed: about ten blocks, and a few kilobytes.
    EXPECT_LT(blocks, LeastStarts * 3 / 4);
    EXPECT_LT(bytes, 25'000);
}

} // namespace TestGame
