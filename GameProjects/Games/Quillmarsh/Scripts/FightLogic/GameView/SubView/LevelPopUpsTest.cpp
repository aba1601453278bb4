/*
 * Plays levels through the keys a player would tap, and checks what the pass, time-over and pause
 * popups do to the acorns, the current level, the settings and the reports sent to the test
 * server. Each test picks its level with StartAtLevel, and then enters it and clears the board,
 * lets the clock run out or opens a popup. Restart shows whether a result was saved, not merely
 * held in memory.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PassLevelPopupView/PassLevelPopupMediator.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/TimeOverPopupView/TimeOverPopupMediator.h"
#include "Quillmarsh/Testing/LevelFixture.h"
#include "engine/ui/input/Gestures.h"
#include "framework/view/ViewHelper.h"
#include "setup/hand/VisibleObjects.h"

namespace Quillmarsh {

namespace {

using LyricsViewDefines::GameState;

class LevelPopUpsTest : public LevelFixture {
protected:
    void TapAndWait(const std::string& key) {
        hand.Tap(key);
        hand.Wait(0.7);
    }
    // Enters the level itself, then leaves so little on the clock that the game opens the popup by
    // its own course.
    void RunOutOfTime() {
        Enter();
        Rules()->GameTimeData.nowTime = 1;
        hand.See("TimeOverPopupView");
        hand.Wait(0.7);
    }
    static Ref<TimeOverPopupView> TimeOver() { return ViewHelper::GetMediator<TimeOverPopupMediator>()->View(); }
    static Ref<PassLevelPopupView> Passed() { return ViewHelper::GetMediator<PassLevelPopupMediator>()->View(); }
    // Counts only the gameEnd events among the requests to this address.
    int DurationReports() {
        auto reports = world.server.Requests("/v2/api/game/event/report");
        return int(std::ranges::count_if(reports, [](auto& it) { return it.Text("event") == "gameEnd"; }));
    }
};

// No key of the popup is tapped before the restart, so the 10 acorns on top of 200 and the move to
// level 14 must not depend on one.
TEST_F(LevelPopUpsTest, APassIsPaidAndSavedBeforeAnythingMoves) {
    StartAtLevel(13);
    Enter();
    ClearBoard();
    Restart();
    EXPECT_EQ(Data().BaseData().AcornN, 210);
    EXPECT_EQ(Data().CurEnterLevel().LevelId, 14);
}

TEST_F(LevelPopUpsTest, TheEarliestContinuePaysOnceAndStopsTheShow) {
    StartAtLevel(13);
    Enter();
    ClearBoard();
    std::vector<LevelChangeDataEvent> changes;
    auto listening =
        DataEventListener::Hander()->Register<LevelChangeDataEvent>([&](auto& it) { changes.push_back(it); });
    hand.See("PassLevelPopupView/Panel/ContinueButton");
    hand.Tap("PassLevelPopupView/Panel/ContinueButton");
    // Leaves time for what the tap should have stopped: a second payment would show in the acorns,
    // a second event in the list.
    hand.Wait(4);
    ASSERT_EQ(changes.size(), 1u);
    // The event names the level that was passed, although the current one is 14 by now.
    EXPECT_EQ(changes[0].levelId, 13);
    EXPECT_TRUE(changes[0].isContinue);
    EXPECT_EQ(Data().BaseData().AcornN, 210);
    EXPECT_EQ(Data().CurEnterLevel().LevelId, 14);
    EXPECT_EQ(DurationReports(), 1);
}

TEST_F(LevelPopUpsTest, TheTimePlayedCountsOnceAlthoughTheAnswerIsLost) {
    AllowError("");
    StartAtLevel(13);
    Enter();
    // The request arrives but its answer is cut off, so sending it again would make the count 2.
    world.server.http.Inject("/v2/api/game/event/report", {.cutAfter = 0}, 1);
    ClearBoard();
    hand.Wait(5);
    EXPECT_EQ(DurationReports(), 1);
}

// The reward of 5 on 25 energy would make 30, but the player owns 28. The bar has to end at 28, so
// it counts to the balance and not to a sum of its own.
TEST_F(LevelPopUpsTest, TheBarsCountUpToWhatWasCredited) {
    StartAtLevel(13, 28);
    Enter();
    Controller()->OpenPassLevelPopupView(
        {.LevelICR = 2, .reward = {.Power = 5, .Acorn = 10}, .acornsBefore = 190, .energyBefore = 25});
    auto view = Passed();
    auto bars = [&] { return view->AcornBar->Text_Acorn->GetText() + " " + view->PowerBar->Text_Energy->GetText(); };
    hand.See("PassLevelPopupView/Bars");
    EXPECT_EQ(bars(), "190 25/30");
    EXPECT_EQ(Setup::FindVisible("Lit").size(), 2u);
    hand.See("FlyItemView");
    hand.SeeGone("PassLevelPopupView/Bars");
    EXPECT_EQ(bars(), "200 28/30");
}

// Of the 120 owned the key shows 99, yet the use is taken from the true number and leaves 119. The
// acorns stay at 200.
TEST_F(LevelPopUpsTest, OwnedTimeIsUsedBeforeAnyIsBought) {
    StartAtLevel(13);
    GameDataEx::AddItem(Data().GameData(), ItemTypeEnum::AddTime, 120);
    RunOutOfTime();
    EXPECT_EQ(TimeOver()->Continue.CountText->GetText(), "99");
    EXPECT_FALSE(TimeOver()->Continue.Price->ActiveSelf());
    EXPECT_FALSE(TimeOver()->Skip.ReminderImage->ActiveSelf());
    EXPECT_EQ(TimeOver()->Skip.AcornCostText->GetText(), "150");
    hand.Tap("Keep playing");
    EXPECT_EQ(Rules()->GameTimeData.nowTime, 30);
    EXPECT_EQ(Rules()->GameState(), GameState::Playing);
    EXPECT_EQ(Owned(ItemTypeEnum::AddTime), 119);
    EXPECT_EQ(Data().BaseData().AcornN, 200);
}

TEST_F(LevelPopUpsTest, PlayingOnPicksNoTileAndBringsTheTopBarBack) {
    StartAtLevel(20);
    GameDataEx::AddItem(Data().GameData(), ItemTypeEnum::AddTime, 1);
    RunOutOfTime();
    EXPECT_FALSE(Setup::IsVisible("PauseButton"));
    int picks = 0;
    auto listening = DataEventListener::Hander()->Register<LyricProblemCheckedData>([&](auto&) { picks++; });
    // A point on the continue key, in the column of cell 52, so that a tile lies under the same
    // touch.
    Vec2 key{Cell(52).x, Gestures::CenterOf(TimeOver()->Continue.Button->Owner()).y};
    hand.Tap(key);
    // Without a tile at this point, the count of 0 picks would prove nothing.
    ASSERT_TRUE(WordGridStagePanel::RaycastForTile(key));
    hand.See("PauseButton");
    EXPECT_EQ(picks, 0);
}

TEST_F(LevelPopUpsTest, ASkipPaysAsAPassDoesAndLessAfterGivingUp) {
    StartAtLevel(12, 30, 400);
    RunOutOfTime();
    auto row = Rules()->LevelRow().value();
    TapAndWait("CloseKey");
    EXPECT_EQ(Data().CurEnterLevel().LeveState, LevelCompleteState::Failed);
    EXPECT_EQ(Tracked("closeFailPanel").size(), 1u);

    RunOutOfTime();
    TapAndWait("Skip level");
    hand.SeeGone("LyricsView");
    // The skip costs 150 of the 400 acorns. Level 12 was given up before, so it pays the reward
    // for a pass that is not the first.
    int64_t acorns = 250 + row.NotFirstPassRewardTokens;
    EXPECT_EQ(Data().BaseData().AcornN, acorns);

    Restart();
    RunOutOfTime();
    row = Rules()->LevelRow().value();
    TapAndWait("Skip level");
    hand.SeeGone("LyricsView");
    Restart();
    // Level 13 was not failed before, so this skip pays the first-pass reward.
    EXPECT_EQ(Data().BaseData().AcornN, acorns - 150 + row.FirstPassRewardTokens);
    EXPECT_EQ(Data().CurEnterLevel().LevelId, 14);
    // One for giving up, and one for each of the two skips.
    EXPECT_EQ(DurationReports(), 3);
}

TEST_F(LevelPopUpsTest, ThePauseSwitchesSettingsAndAsksBeforeLeaving) {
    StartAtLevel(13);
    Enter();
    hand.Wait(0.5);
    TapAndWait("PauseButton");
    TapAndWait("Sound on");
    TapAndWait("Vibration on");
    TapAndWait("Sound off");
    // Sound was switched twice and is back on, vibration once and is off.
    EXPECT_FALSE(Data().SettingData().AudioMute.Value());
    EXPECT_TRUE(Data().SettingData().ShakeMute.Value());

    TapAndWait("Leave");
    EXPECT_EQ(Rules()->GameState(), GameState::Paused);
    // Closing the question leads straight back to play, without the pause popup in between.
    TapAndWait("CloseKey");
    EXPECT_FALSE(Setup::IsVisible("PausePopupView"));
    EXPECT_EQ(Rules()->GameState(), GameState::Playing);

    TapAndWait("PauseButton");
    hand.See("Vibration off");
    // The first tap is on the key of the pause popup, the second on that of the question.
    TapAndWait("Leave");
    TapAndWait("Leave");
    EXPECT_FALSE(Setup::IsVisible("LyricsView"));
    EXPECT_EQ(Data().CurEnterLevel().LeveState, LevelCompleteState::Failed);
    EXPECT_EQ(DurationReports(), 1);
}

} // namespace

} // namespace Quillmarsh
