/*
 * Plays whole stretches of the game through its screens and checks what is left after a restart, a
 * lost connection, a new language or a message from the host. The fixture chains taps into routes,
 * from home into a level and from a cleared board past Continue. TapWhenShown lets its target
 * settle first, and a test that calls hand.Tap itself does without that. Acorns, props and cards
 * are compared with fixed numbers, so a changed reward or price shows up here.
 */
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Testing/LevelFixture.h"
#include "engine/core/Format.h"

// Ways that cross several screens, a restart or the host, walked with taps alone.
namespace Quillmarsh {
namespace {

using Setup::IsVisible;

class Playing : public LevelFixture {
protected:
    // Gives it the time to come to rest.
    void TapWhenShown(const std::string& key) {
        hand.See(key);
        hand.Wait(1);
        hand.Tap(key);
    }
    void StartFromHome() {
        TapWhenShown("Btn_Start");
        TapWhenShown("StartKey");
        WaitForTurn();
        hand.SeeGone("StartGameView");
    }
    void PassAndContinue() {
        ClearBoard();
        TapWhenShown("Continue");
    }
    // The message comes first and the postcard commands follow 0.1 s later. The 0.3 s at the end
    // let the game react before a test looks for a view that must be absent.
    void HostInterrupts() {
        world.host.Tell("refreshHomePage");
        hand.Wait(0.1);
        Say("quillmarsh postcards 1");
        Say("quillmarsh postcard open");
        hand.Wait(0.3);
    }
    // Won cards go to the server every 5 s.
    void SeeCollected(const std::string& count) {
        hand.Wait(5);
        TapWhenShown("Btn_Postcard");
        hand.See(count);
    }
    static int64_t Acorns() { return Data().BaseData().AcornN; }
    static std::string Song() { return Rules()->GameViewData.MusicName; }
    static std::string FirstWord() { return Rules()->GameViewData.curSentence.ALyric.at(0).Context; }
};

TEST_F(Playing, AGuideLevelThatIsClosedBeginsAgainUnlessItsLastLineIsCleared) {
    Start();
    hand.See("Drag through the tiles to spell the line above");
    Move();
    Restart();
    EXPECT_EQ(Acorns(), 0);
    hand.See("Drag through the tiles to spell the line above");
    for (int line : {1, 2}) {
        EXPECT_EQ(LineNumber(), line);
        Move();
    }
    Restart();
    EXPECT_EQ(Acorns(), 20);
    hand.See("Level 2");
    WaitForTurn();
    PassAndContinue();
    WaitForTurn();
    ClearBoard();
    Restart();
    hand.See("Tap here to pick the music you like");
    EXPECT_EQ(Acorns(), 60);
}

// Each change must bring a song not yet heard in this level, so songs grows from one to four.
// Leaving the level forgets the new songs, but the props spent on them stay spent.
TEST_F(Playing, AfterThreeNewSongsAndAFailureTheRetryHasTheFirst) {
    StartAtLevel(12);
    StartFromHome();
    std::vector songs{Song()};
    for (int change = 0; change < 3; change++) {
        UseProp(ItemTypeEnum::ChangeMusic);
        hand.Wait(4);
        EXPECT_THAT(songs, testing::Not(testing::Contains(Song())));
        songs.push_back(Song());
    }
    for (auto key : {"PauseButton", "ExitButton"}) TapWhenShown(key);
    // The pop-up and the view behind it both answer to ExitButton, so the pop-up must be gone
    // before the second tap.
    hand.SeeGone("PausePopupView");
    TapWhenShown("ExitButton");
    hand.See("HomeView");

    Restart();
    StartFromHome();
    EXPECT_EQ(Song(), songs.front());
    EXPECT_EQ(Owned(ItemTypeEnum::ChangeMusic), 0);
    ClearBoard();
    EXPECT_EQ(Acorns(), 205);
}

// The player has 10 acorns, too few for more time, and no gold for a pack. After the recharge the
// second purchase goes through, 10 + 600 = 610, and 50 of these buy 30 seconds, which leaves 560.
TEST_F(Playing, MoreTimeIsBoughtThroughTheAcornShopAndARecharge) {
    world.wallet.SetGold(0);
    Say("quillmarsh hurry on");
    StartAtLevel(13, 30, 10);
    StartFromHome();
    hand.See("TimeOverPopupView", 11);
    TapWhenShown("Keep playing");
    TapWhenShown("Pack1/Btn_Purchase");
    hand.WaitUntil([&] { return world.host.screen.PressRow(1); }, "the recharge page has not opened");
    world.host.screen.ClosePage();
    TapWhenShown("Pack1/Btn_Purchase");
    hand.See("610");
    TapWhenShown("CloseKey");
    hand.SeeGone("PurchaseAcornView");
    // Closing the shop buys no time by itself: the clock stays at 0 until Keep playing is tapped
    // again.
    EXPECT_EQ(Rules()->GameTimeData.nowTime, 0);
    TapWhenShown("Keep playing");
    hand.See("00:30");
    Move();
    EXPECT_EQ(LineNumber(), 2);
    EXPECT_EQ(Acorns(), 560);
}

TEST_F(Playing, ASkippedLevelWinsItsCard) {
    Say("quillmarsh hurry on");
    StartAtLevel(7);
    StartFromHome();
    for (int tutorialStep = 0; tutorialStep < 2; tutorialStep++) Move();
    hand.See("TimeOverPopupView", 20);
    TapWhenShown("Skip level");
    hand.See("A postcard for you!");
    TapWhenShown("GetItemView");
    hand.SeeGone("GetItemView");
    // The same count that clearing level 7 gives in ACardThatWasWonOfflineArrivesAfterARestart, so
    // skipping wins no less.
    SeeCollected("5/12");
}

// Continue is tapped as soon as it is seen and the restart follows at once, so all that the level
// won must be saved by then. The reward view still has to open after the restart.
TEST_F(Playing, ACloseRightAfterTheEarliestContinueLosesNothing) {
    StartAtLevel(10, 20);
    StartFromHome();
    ClearBoard();
    hand.See("Continue");
    hand.Tap("Continue");
    Restart();
    hand.See("Level 11");
    EXPECT_EQ(Acorns(), 230);
    EXPECT_EQ(Data().BaseData().PowerN, 20);
    EXPECT_EQ(Owned(ItemTypeEnum::AddTime), 1);
    TapWhenShown("GetItemView/Btn_Close");
    hand.See("UnLimitEnergyIcon");
    SeeCollected("9/12");
}

TEST_F(Playing, ACardThatWasWonOfflineArrivesAfterARestart) {
    AllowError("No network connection");
    StartAtLevel(7);
    StartFromHome();
    world.host.SetOnline(false);
    PassAndContinue();
    hand.See("A postcard for you!");
    // Longer than the 5 s between two sendings, so the card is tried offline before the close.
    hand.Wait(6);
    Close();
    world.host.SetOnline(true);
    Start();
    hand.See("Level 8");
    EXPECT_EQ(Acorns(), 210);
    SeeCollected("5/12");
}

TEST_F(Playing, TheSecondTryHasTheSameSongInTheNewLanguage) {
    StartAtLevel(10);
    StartFromHome();
    EXPECT_EQ(FirstWord(), "eight");
    // Closed and started by hand, since Restart leaves no moment between the two in which to
    // change the language.
    Close();
    world.host.language.Set(StandIns::HostLanguage::ChineseTaiwan);
    Start();
    StartFromHome();
    EXPECT_EQ(Song(), "這個老人");
    EXPECT_EQ(FirstWord(), "繩");
    ClearBoard();
}

TEST_F(Playing, AfterTheLastLevelTheStyleThatIsChosenLastIsPlayed) {
    StartAtLevel(20);
    StartFromHome();
    PassAndContinue();
    TapWhenShown("GetItemView/Btn_Close");
    hand.See("UnLimitEnergyIcon");
    hand.See("Coming soon");
    // Gives a next level the time to open by mistake before its absence is checked.
    hand.Wait(2);
    EXPECT_FALSE(IsVisible("StartGameView"));

    for (auto style : {"T_90", "T_tiktok", "T_00", "T_7080"}) {
        hand.Tap("Btn_ChangeStyle");
        hand.Wait(0.5);
        hand.Tap(style);
        hand.SeeGone("HomeStyleView");
    }
    StartFromHome();
    EXPECT_EQ(Rules()->GameViewData.curStyleType, StyleType::T_7080);
    ClearBoard();
}

TEST_F(Playing, TheHomesGuidesGiveWayToAPostcardFromTheHost) {
    constexpr auto StyleGuide = "Tap here to pick the music you like", CardGuide = "You won a postcard! Tap to see it";
    Start();
    for (int level = 1; level <= 3; level++) {
        WaitForTurn();
        PassAndContinue();
    }
    hand.See(StyleGuide);
    HostInterrupts();
    hand.See("PostcardView");
    EXPECT_FALSE(IsVisible(StyleGuide));
    TapWhenShown("BackButton");
    hand.See(StyleGuide);
    for (auto key : {"Btn_ChangeStyle", "T_00"}) TapWhenShown(key);

    StartFromHome();
    PassAndContinue();
    TapWhenShown("GetItemView");
    hand.See(CardGuide, 20);
    // The second interruption arrives while the postcard view of the first is open, and must not
    // bring the home's guide back either.
    for (int time = 0; time < 2; time++) {
        HostInterrupts();
        hand.See("Your first postcard is in here!");
        EXPECT_FALSE(IsVisible(CardGuide));
    }
    for (auto key : {"0/Card", "SendButton"}) TapWhenShown(key);
    AnswerDialog(true);
    for (auto key : {"GetItemView/Btn_Close", "BackButton"}) TapWhenShown(key);
    hand.Wait(1);
    EXPECT_FALSE(IsVisible("TutorialView"));
}

// Tries the host's postcard at three moments. While the level is starting it gives a toast, during
// a turn it opens nothing, and after the level it opens and keeps the unlimited energy waiting
// until BackButton is tapped.
TEST_F(Playing, APostcardFromTheHostOpensUnderNoLevelAndHoldsTheRewardsBack) {
    StartAtLevel(10);
    for (auto key : {"Btn_Start", "StartKey"}) TapWhenShown(key);
    HostInterrupts();
    EXPECT_EQ(Toast(), "Finish this level first");
    WaitForTurn();
    HostInterrupts();
    EXPECT_FALSE(IsVisible("PostcardView"));

    PassAndContinue();
    TapWhenShown("GetItemView");
    HostInterrupts();
    hand.Wait(9);
    EXPECT_FALSE(IsVisible("GetItemView"));
    hand.Tap("BackButton");
    hand.See("Unlimited energy!");
    TapWhenShown("GetItemView/Btn_Close");
    hand.See("UnLimitEnergyIcon");
    // The tolerance covers what has run off since the reward was taken.
    EXPECT_NEAR(UserGameModel::Ins()->PowerInfiniteRemaining(), 300, 3);
}

} // namespace
} // namespace Quillmarsh
