/*
 * Plays through the screen of saved fights: what a row shows of the boss, how a tap leads to a
 * room, and what back, a refusal or an expired save does. SetUp opens the screen for a veteran, so
 * each test starts with the list in view. The first test feeds a row directly through SetData,
 * while the others use taps and the back key and then check requests, models and open screens.
 */
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/Views/LoadGameView/LoadGameMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "setup/hand/VisibleObjects.h"

namespace Zorvik {

namespace {

struct SavedGamesTest : ZorvikFixture {
    void SetUp() override {
        StartAsVeteran();
        Run<LoadGameViewCommand>(true);
        // Longer than the entrance, two frames and 0.2 seconds, before which the mediator ignores
        // the back key.
        hand.Wait(0.6);
    }
    static Ref<LoadGameView> View() { return ViewHelper::GetMediator<LoadGameMediator>()->View(); }
};

TEST_F(SavedGamesTest, ARowShowsTheBarThatTheBossWasSavedIn) {
    auto row = View()->LoadGameScrollView->mListView->ShownCell(0)->Get<LoadGameItemRow>();
    auto bar = row->LoadBossInfo;
    EXPECT_TRUE(Setup::IsVisible("Juniper"));

    // The bar lacks 300 - 210 = 90, so the other 300 of the 390 damage fell before it. The fill is
    // 210 / 300 = 0.7.
    row->SetData({.levelId = "101", .boss = {"BOSS_1", "BS_101_2"}, .totalDamage = 390});
    EXPECT_EQ(bar->BloodText->GetText(), "210/300");
    EXPECT_EQ(bar->BossStageText->GetText(), "×3");
    EXPECT_FLOAT_EQ(bar->BloodTop->FillAmount(), 0.7f);
    EXPECT_TRUE(bar->BloodNextTop->Owner()->ActiveSelf());
    EXPECT_FALSE(Setup::IsVisible("Juniper"));

    // The third lap of the last bar, half gone.
    row->SetData({.levelId = "201", .boss = {"BOSS_1", "BS_101_4"}, .totalDamage = 900 + 750});
    // The endless bar shows the whole damage, 900 + 750 = 1650, and no remainder. 750 is two and a
    // half laps of 300, hence the fill of 0.5.
    EXPECT_EQ(bar->BloodText->GetText(), "Total damage: 1650");
    EXPECT_EQ(bar->BossStageText->GetText(), "×∞");
    EXPECT_FLOAT_EQ(bar->BloodTop->FillAmount(), 0.5f);
    EXPECT_FALSE(bar->BloodNextTop->Owner()->ActiveSelf());

    // The error has to be announced before the SetData that logs it. The row then hides its
    // contents.
    ExpectError("Unknown boss");
    row->SetData({.levelId = "101", .boss = {"BOSS_1", "nowhere"}});
    EXPECT_FALSE(Setup::IsVisible("Save"));
}

TEST_F(SavedGamesTest, ATapOpensTheSavesRoomAndBackingOutReturnsToTheList) {
    // The place is looked up once, so both taps land on the same spot whatever the first one
    // changes. Together they may send only one match request.
    auto save = Setup::WhereToTap("Save");
    for (int taps = 0; taps < 2; taps++) hand.Tap(save);
    WaitUntilClosed<LoadGameMediator>();
    EXPECT_EQ(Requests("match").size(), 1);
    EXPECT_TRUE(Game::Model<MatchModel>()->IsLoadSave());

    hand.Wait(1);
    world.host.PressBack();
    WaitUntilClosed<SelectGameModeMediator>();
    hand.See("Save");
}

TEST_F(SavedGamesTest, ASaveOpensItsRoomThoughTheLevelsAreRefused) {
    // Only the request for the levels fails, so the room must still open and get its match ID.
    Refuse("match/home");
    hand.Tap("Save");
    WaitUntilClosed<LoadGameMediator>();
    EXPECT_TRUE(IsOpen<SelectGameModeMediator>());
    EXPECT_NE(Game::Model<MatchModel>()->MatchId(), "");
    EXPECT_EQ(Requests("match").size(), 1);
}

TEST_F(SavedGamesTest, AnExpiredSaveLeavesTheListAndBackClosesTheHelpFirst) {
    // This comes after SetUp has filled the list, so the row is still there to tap and the expiry
    // is met only when the room is asked for.
    Say("days 5");
    hand.Tap("Save");
    hand.See("No saved fights");
    EXPECT_FALSE(Setup::IsVisible("Save"));

    hand.WaitUntil([] { return !IsLoading(); }, "the overlay stays");
    hand.Tap("LoadTitlePanel/TitleBar/HelpButton");
    hand.See("About saves");
    world.host.PressBack();
    hand.SeeGone("LoadHelpPanel");
    // The first back closed only the help, and the second closes the screen.
    ASSERT_TRUE(IsOpen<LoadGameMediator>());
    world.host.PressBack();
    WaitUntilClosed<LoadGameMediator>();
}

} // namespace

} // namespace Zorvik
