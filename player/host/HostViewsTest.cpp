/*
 * Plays the host's views as a person would, with console lines that tap, look and step the clock,
 * and checks what the host, the world and the log hold afterwards. HostViewsTest boots a whole
 * world without a game and shuts the frame down at the end. HostSideTest adds the side panel,
 * whose keys are pressed through its own Press and Release and not through the screen. The two
 * BootTest cases boot worlds of their own, so they call AddTypes and Shutdown themselves.
 */
#include "player/host/HostViews.h"
#include "GameLauncher/GameLauncherContext.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/core/Format.h"
#include "engine/interop/HostObject.h"
#include "engine/io/Application.h"
#include "engine/media/Pictures.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/text/TextSettings.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "player/Boot.h"
#include "player/CheckCommands.h"
#include "player/ScreenCommands.h"
#include "player/host/HostConsole.h"
#include "player/host/HostPageView.h"
#include "setup/hand/VisibleObjects.h"
#include <gmock/gmock.h>

namespace Player {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

// The real launcher and content, played through the console.
struct HostViewsTest : testing::Test {
    Testing::LogCapture log;
    // The order of the members matters: host refers into world and hand uses clock, so these must
    // be built first.
    StandIns::World world{{.contentFolder = Testing::PackedContent()}};
    StandIns::HostApp& host = world.host;
    ScriptClock clock{std::chrono::minutes(1)};
    Hand hand{clock};
    Console console;

    HostViewsTest() {
        AddTypes();
        AddScreenCommands(console, host, hand);
        AddHostCommands(console, host, clock);
        AddCheckCommands(console, world, hand);
        Boot({.packedFolder = Testing::PackedContent()}, world);
        // The tests begin once the launcher has reported its first state to the host.
        console.Run("called changeState(1");
    }
    // The views hold on to the world, so they must go while it still exists. This body runs before
    // the members are destroyed.
    ~HostViewsTest() override { frame.Shutdown(); }

    void Play(std::initializer_list<std::string_view> lines) {
        for (auto line : lines) console.Run(line);
    }
};

TEST(BootTest, AGameThatIsNotInTheProgramIsRefusedRatherThanAwaited) {
    StandIns::World world({.contentFolder = Testing::PackedContent()});
    AddTypes();
    EXPECT_THROW(Boot({.game = "Chess", .packedFolder = Testing::PackedContent()}, world), Error);
    frame.Shutdown();
}

TEST(BootTest, TheLanguageThatIsChosenLastsAndOneThatIsAskedForCountsOnce) {
    using enum StandIns::HostLanguage;
    Testing::TempFolder home;
    AddTypes();
    // The four runs share one home folder. The first finds nothing stored and chooses Japanese,
    // the second finds it again, the third is asked for Korean, and the fourth is back at
    // Japanese, which shows that an asked language is not stored.
    for (auto [asked, expected] : {std::pair{"", English}, {"", Japanese}, {"ko", Korean}, {"", Japanese}}) {
        Application::SetHomeFolder(home.Path());
        StandIns::World world({.contentFolder = Testing::PackedContent()});
        Boot({.language = asked, .packedFolder = Testing::PackedContent()}, world);
        EXPECT_EQ(world.host.language.Value(), expected);
        if (expected == English) world.host.language.Set(Japanese);
        frame.Shutdown();
    }
}

TEST_F(HostViewsTest, EachCardStartsItsGameAndTheChoiceComesBackInTheHostsLanguage) {
    for (auto& game : PlayableGames()) {
        // The cards' keys are named Play and the game's name, so the loop needs no list of its
        // own.
        Play({"see Choose a game", "tap Play" + game, "gone GameChoice"});
        EXPECT_EQ(host.Game().Value(), game);
        Play({"host close"});
    }
    // The first text is the traditional form, the second comes from the Japanese. Both must change
    // while the choice is on screen.
    Play({"host language zh-tw", "see 選一個遊戲", "host language ja", "see ゲームを選ぼう"});
    EXPECT_EQ(TextSettings::Language(), "ja");
}

TEST_F(HostViewsTest, ADialogIsAnsweredByItsButtonsAndIfItMayBeByTheBackKeyOrATapBesideIt) {
    struct Case {
        bool cancelable;
        std::string_view action;
        std::optional<bool> answer;
    };
    // An empty answer means that the dialog must still stand. The last case taps the question
    // itself, which is not beside the dialog and so answers nothing even where cancelling is
    // allowed.
    for (auto [cancelable, action, expected] : {Case{false, "tap Yes", true},
                                                {false, "tap No", false},
                                                {false, "back", {}},
                                                {false, "tap 10 10", {}},
                                                {true, "back", false},
                                                {true, "tap 10 10", false},
                                                {true, "tap Really?", {}}}) {
        std::optional<bool> answer;
        host.screen.ShowDialog({"Really?", "Yes", "No", cancelable}, [&](bool sure) { answer = sure; });
        Play({action, expected ? "gone HostDialog" : "see Really?"});
        EXPECT_EQ(answer, expected) << action;
        // Unanswered dialogs must go before the next case, and before the answer they refer to
        // leaves its scope.
        host.screen.CloseDialogs();
    }
}

TEST_F(HostViewsTest, TheHostsSignsLieOverAGameAndOnlyAToastLetsTouchesThrough) {
    Play({"host start TestGame", "called changeState(2", "step 1"});
    host.screen.Open({"Backpack"});
    // The game's Leave button is still there but covered, so the tap raises an Error instead of
    // reaching it.
    EXPECT_THROW(console.Run("tap Leave"), Error);
    Play({"see Backpack", "tap PageBack", "gone HostPage"});

    host.screen.loading.Set(true);
    EXPECT_THROW(console.Run("tap Leave"), Error);
    host.screen.loading.Set(false);

    host.screen.ShowToast("Saved");
    // The same tap that failed twice above now goes through, with the toast still lying over the
    // game.
    Play({"see Saved", "tap Leave", "called changeState(3", "gone HostToast", "see GameChoice"});
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(HostViewsTest, TheViewerIsLeftByAKeyWhosePressIsNoneOnTheModel) {
    Play({"host start Voskar", "called onLoadSucceed(", "step 0.5", "tap HostExit", "called changeState(3",
          "gone HostExit"});
    // The key lies over the model, and a press that fell through would be listed here.
    EXPECT_THAT(host.calls.Lines("onElementClicked"), IsEmpty());
}

TEST_F(HostViewsTest, TheSongPadIsPlayedByTapsAndKeysAndFoldsAway) {
    HostObject voice{StandIns::VoicePlugin::ClassName};
    voice.Call("startAcrRecognition", "1", "play", 7, 1, R"({"singerId":1})", int64_t(1000), true);
    Play({"step 0.5", "tap PadTitle3", "tap PadSame", "tap PadHigher", "key DownArrow", "key Space"});
    // Two taps and two keys make four notes. Choosing the title does not count as one.
    EXPECT_EQ(world.songPad.Current()->Notes().size(), 4u);

    // With titles to choose from, Backspace gives up the song and leads back to them.
    Play({"tap PadFold", "gone PadSame", "tap PadFold", "step 0.5", "key Backspace", "see PadTitle7"});
    voice.Call("stopAcrRecognition");
    Play({"gone SongPad"});
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(HostViewsTest, RowsArePressedAndATabLeavesTheBarToTheGame) {
    Play({"host open recharge", "tap HostRow2/Key", "see 160", "host open emotes", "step 0.5", "tap Quick chat",
          "step 0.5", "tap So close!", "gone HostSheet", "see HostToast", "back", "gone HostPage"});

    // A page of the kind Tab is not closed by the back key, unlike the pages opened above.
    host.screen.Open({.title = "Ranks", .kind = StandIns::HostPage::Kind::Tab});
    host.screen.tabBarHeight.Set(300);
    Play({"back", "see Ranks"});
    // The rectangle is measured from the lower edge of the screen, so a page that leaves the bar
    // free begins at 300.
    EXPECT_EQ(HitTest::ScreenRect(*Scenes::Find<HostPageView>()->GetTransform()).y, 300);
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(HostViewsTest, EveryQuickTapOnAKeyOfAPageCounts) {
    int64_t gold = world.wallet.Gold();
    Play({"host open recharge", "step 1"});
    // The place is looked up once, so the key must stay where it is while the page is brought up
    // to date between taps.
    Vec2 key = Setup::WhereToTap("HostRow2/Key");
    for (int taps = 0; taps < 5; ++taps) {
        hand.Tap(key);
        hand.Wait(0.2);
    }
    // Five taps at 60 each make 300. A tap lost to a redraw would leave less.
    EXPECT_EQ(world.wallet.Gold(), gold + 5 * 60);
}

TEST_F(HostViewsTest, SituationsAreConsoleCommands) {
    AddSituations(console, world, clock);
    EXPECT_THAT(console.Run("help"), Contains(testing::StartsWith("quillmarsh user new")));
    // The quoted 10 reaches the situation as one word, without its quotes. The word five below is
    // no number and is refused.
    for (auto line : {"days 2", "fail postcard/send 500", "quillmarsh user new", "quillmarsh user level 5 '10'"})
        EXPECT_THAT(console.Run(line), ElementsAre("ok")) << line;
    EXPECT_THROW(console.Run("quillmarsh user level five"), Error);
}

TEST_F(HostViewsTest, CallsAreListedOnce) {
    // This takes the calls made while booting, so that the list holds new ones from here on.
    console.Run("calls");
    Play({"host canEnterOtherRoom 'room 7'", "step 0.1"});
    EXPECT_THAT(console.Run("calls"), Contains(R"(jumpToOtherRoom(true, "room 7"))"));
    // The listing before has used up the call, and what remains is the closing line.
    EXPECT_THAT(console.Run("calls"), ElementsAre("end"));
}

struct HostSideTest : HostViewsTest {
    // The base class is built before this member, so the world has booted by the time the side
    // follows it.
    Ref<HostSide> side = ShowHostSide(world);

    HostSideTest() { side->SetSize(430, 812); }

    Vec2 Middle(std::string_view name) {
        // A step of no length lets the layout settle before the key is measured.
        clock.Step(0);
        for (auto& key : side->Owner()->GetAllInChildren<Button>())
            if (key->Owner()->Name() == name) return HitTest::ScreenRect(*key->GetTransform()).Center();
        throw Error("The side has no key " + std::string(name));
    }

    void Click(std::string_view name) {
        side->Press(Middle(name));
        side->Release(Middle(name));
    }

    void BeInTheMiddleOfAGame() {
        Click("TestGame");
        Play({"see HomeView", "step 0.1"});
        // A game that answers false here may not simply be left, which makes the host ask first.
        // Without this the side's keys act at once.
        GameLauncher::Launcher::Service<GameLauncher::AppBridgeService>()->RegisterOnIsCanJumpToOtherRoom(
            [] { return false; });
    }
};

TEST_F(HostSideTest, ItsKeysStartRestartAndCloseAGame) {
    // Middle raises an Error for a key it cannot find, so this checks that no such game is
    // offered.
    EXPECT_THROW(Middle("Common"), Error);
    Click("TestGame");
    Play({"see HomeView", "step 0.1"});
    EXPECT_EQ(side->Status->GetText(), "TestGame is running");

    // Two changes in quick succession: the game must end up running in the later language.
    Click("Korean");
    Click("Japanese");
    Play({"gone HomeView", "see HomeView", "step 1"});
    EXPECT_EQ(TextSettings::Language(), "ja");

    Click("CloseKey");
    Play({"gone HomeView", "step 1"});
    // The top row shows the newest call, and its two halves together give the host's whole line.
    EXPECT_EQ(side->Calls[0].Method->GetText() + side->Calls[0].Arguments->GetText(), host.calls.Lines().back());
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(HostSideTest, ItsKeysAskBeforeTheyCutAGameShort) {
    BeInTheMiddleOfAGame();
    for (auto key : {"CloseKey", "Korean", "Voskar"}) {
        Click(key);
        Play({"see HostDialog", "host answer no", "gone HostDialog", "see HomeView"});
    }
    // The second request replaces the first, so a yes starts Voskar and does not merely close the
    // game.
    Click("CloseKey");
    Click("Voskar");
    Play({"see HostDialog", "host answer yes", "gone HomeView"});
    EXPECT_EQ(host.Game().Value(), "Voskar");
}

TEST_F(HostSideTest, TheWindowsKeyAsksTooAndASecondTimeItDoesNotWait) {
    BeInTheMiddleOfAGame();
    // The question must come up even while the game is told that it is in the background.
    host.SetFocus(false);
    side->CloseWindow();
    Play({"see HostDialog", "tap Stay", "gone HostDialog"});

    // This question belongs to CloseKey. The window's key therefore asks its own first, and ends
    // the program at its second press.
    Click("CloseKey");
    Play({"see HostDialog"});
    side->CloseWindow();
    Play({"step 1", "see HostDialog"});
    EXPECT_FALSE(Application::QuitRequested());
    side->CloseWindow();
    EXPECT_TRUE(Application::QuitRequested());
}

TEST_F(HostSideTest, TheWindowsKeyEndsTheProgramWhereNothingIsLost) {
    Click("TestGame");
    Play({"see HomeView", "step 0.1"});
    // No question is registered here, so the first press is enough.
    side->CloseWindow();
    clock.Step(0);
    EXPECT_TRUE(Application::QuitRequested());
}

TEST_F(HostSideTest, ItsKeysCallUpSituations) {
    int today = world.calendar.Today();
    Click("NextDayKey");
    EXPECT_EQ(world.calendar.Today(), today + 1);
}

TEST_F(HostSideTest, AKeyAsksBeforeItWritesOverWhatTheUserHasWon) {
    host.StartGame("Tovrin");
    for (bool sure : {false, true}) {
        // The second press finds its question already on screen. If it opened another, one answer
        // would not clear the dialog.
        Click("Situation2");
        Click("Situation2");
        Play({"see HostDialog", sure ? "tap Go ahead" : "tap Keep it", "gone HostDialog"});
        EXPECT_EQ(host.screen.Toast().Value(), sure ? "26 stars" : "");
    }
    // This situation costs nothing and acts without asking.
    Click("Situation3");
    EXPECT_EQ(host.screen.Toast().Value(), "5 tickets");
}

TEST_F(HostSideTest, ItsPictureFollowsTheHostAndTheSize) {
    auto picture = [this] {
        clock.Step(0);
        return EncodePng(side->Picture().ToBitmap());
    };
    auto online = picture();
    host.SetOnline(false);
    EXPECT_TRUE(picture() != online);
    host.SetOnline(true);
    EXPECT_TRUE(picture() == online);
    // The size is the same but the target is new, so the picture must be drawn again although
    // nothing on the side has changed.
    side->SetSize(430, 812);
    EXPECT_TRUE(picture() == online);
}

TEST_F(HostSideTest, OnlyAPressAndReleaseOnTheSameKeyOfTheSideSwitch) {
    side->Press(Middle("Network"));
    side->Release(Middle("Focus"));
    Vec2 point = Middle("Network");
    // The same point is tapped on the game's screen, which the side must not feel. Taps count from
    // the top, the side's points from the bottom, hence the subtraction.
    console.Run(Format("tap {} {}", point.x, Screen::Height() - point.y));
    EXPECT_TRUE(host.Online().Value() && host.Focused().Value());

    Click("Network");
    Click("Focus");
    EXPECT_FALSE(host.Online().Value() || host.Focused().Value());
    // The overlay's sign brings the game back to the front. The side's Focus key must follow a
    // change it did not make, and Network must stay as it was.
    console.Run("tap InBackground");
    EXPECT_TRUE(side->Focus->Selected());
    EXPECT_FALSE(side->Network->Selected());
}

} // namespace
} // namespace Player
