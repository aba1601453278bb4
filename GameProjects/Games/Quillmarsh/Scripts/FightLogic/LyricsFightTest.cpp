/*
 * Plays levels with a simulated hand against a simulated host and server, and checks the drags,
 * the clock, the props, the payments and the reports. A typical test prepares a level with
 * StartAtLevel, opens it with Enter, and then drives the finger or the controller and reads the
 * result from the rules, the saved data and the screen. Cells are two-digit numbers, the tile's x
 * in the tens and its y in the units. The waits are part of the tests, because pop-ups, tiles and
 * the clock move on only with time.
 */
#include "Quillmarsh/Moves/GoodPlayer.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsNumRuleDefines.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/TimeOverPopupView/TimeOverPopupMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/ProUsingHelper.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Testing/LevelFixture.h"
#include "engine/io/Application.h"
#include "engine/ui/input/Gestures.h"
#include "engine/ui/input/Input.h"
#include "framework/view/ViewHelper.h"
#include "kits/audio/AudioManager.h"
#include "setup/hand/VisibleObjects.h"

namespace Quillmarsh {

namespace {

using LyricsViewDefines::GameState;

class LyricsFightTest : public LevelFixture {
protected:
    // A sign for each slot: . waits, ? is masked, o is a guess, + is right, x is wrong.
    static std::string Slots() {
        std::string signs;
        for (auto& slot : LevelView()->LyricsProblemPanel->ProblemLyricItemList()) {
            // An image that is active but fully transparent does not count as shown.
            auto shows = [](Ref<Image> image) { return image->Owner()->ActiveSelf() && image->Alpha() > 0; };
            // The order decides when several images show at once: a verdict hides the guess, and
            // the guess hides the mask.
            signs += shows(slot->SelectedImage)        ? '+'
                     : shows(slot->SelectedErrorImage) ? 'x'
                     : shows(slot->GuessedImage)       ? 'o'
                     : shows(slot->HideMaskImage)      ? '?'
                                                       : '.';
        }
        return signs;
    }

    // The finger takes a frame for each cell.
    void JumpTo(std::initializer_list<int> cells) {
        // One slide for each cell, without duration, so the finger is never seen between two
        // cells. What lies between them is for the board to fill in.
        for (int cell : cells) hand.Slide({Cell(cell)}, 0);
    }
    // The whole line is picked, and the finger still down.
    void HoldLine() {
        // A word at x 3 and y 1 becomes cell 31.
        std::vector<Setup::Place> path;
        for (auto& word : Rules()->GameViewData.curSentence.ALyric)
            path.push_back(Cell(word.Position.x * 10 + word.Position.y));
        hand.Press(path.front());
        hand.Slide(path, 0.5);
    }
    // Returns void because ASSERT_EQ requires it. A failed assertion leaves this helper, not the
    // test that called it.
    void ContinueToGuideLevel(int level) {
        hand.Wait(2);
        hand.Tap("ContinueButton");
        WaitForTurn();
        ASSERT_EQ(Rules()->GameViewData.curLevel, level);
    }
};

TEST_F(LyricsFightTest, TheGuideLeadsThroughThreeLevelsToTheHome) {
    Start();
    hand.See("SelectFirstSentenceMask");
    // The first level has no clock, so ChooseGuide sends IsShowPause as false.
    EXPECT_FALSE(Setup::IsVisible("PauseButton"));
    EXPECT_EQ(GoodPlayer::NextMove().value().hint, "drag 3,1 3,2 3,3 3,4 3,5 3,6 (sun comes up on the hill)");
    Move();
    EXPECT_TRUE(AudioManager::GetSoundUnit(AudioManager::DEFAULT_MUSIC)->Source()->IsPlaying());
    hand.Press(Cell(42));
    EXPECT_EQ(Slots(), "......") << "the board waits until the first line has gone";
    hand.Lift();
    hand.See("HoloMask");

    // CanPause refuses a level without a clock. Losing the focus must not open a pop-up over the
    // tutorial, and play goes on when the app is back.
    world.host.SetFocus(false);
    hand.Wait(0.2);
    world.host.SetFocus(true);
    hand.Wait(0.2);
    EXPECT_EQ(Rules()->GameState(), GameState::Playing);

    ClearBoard();
    ContinueToGuideLevel(2);
    ClearBoard();
    ContinueToGuideLevel(3);
    EXPECT_EQ(Tile(4, 2)->LyricData().Context, "drift");
    EXPECT_EQ(Tile(4, 2)->leState->WordLevelText->GetText(), "1");
    EXPECT_FALSE(Setup::IsVisible("here"));
    Move();
    hand.See("Word_here(2,4,0)");
    ClearBoard();
    hand.Wait(2);
    hand.Tap("CloseButton");
    hand.SeeGone("LyricsView");
    // Three levels have been cleared, so the fourth is next.
    EXPECT_EQ(Data().CurEnterLevel().LevelId, 4);
    EXPECT_EQ(Data().BaseData().AcornN, 60);
}

// The number also names the test case, so a level can stand in the list only once, whatever its
// language: GoogleTest rejects duplicate names.
struct PlayedLevel {
    int number;
    StandIns::HostLanguage language = StandIns::HostLanguage::English;
};

class LevelPlayTest : public LyricsFightTest, public testing::WithParamInterface<PlayedLevel> {};

TEST_P(LevelPlayTest, IsClearedByDrags) {
    auto [number, language] = GetParam();
    world.host.language.Set(language);
    StartAtLevel(number);
    Enter();
    // The tiles must show the host's conversion of the map's words. The map itself is read
    // unconverted here, since the manager converts a copy.
    if (language == StandIns::HostLanguage::ChineseTaiwan) {
        auto sent = GameMapDownloader::Ins()->GetCurrentLevel(StyleType::T_00)->lyrics->Sentences.front().ALyric;
        for (auto& word : sent)
            EXPECT_EQ(Tile(word.Position.x, word.Position.y)->leState->WordText->GetText(),
                      world.host.Say("", word.Context));
    }
    ClearBoard();
    EXPECT_EQ(Data().CurEnterLevel().LeveState, LevelCompleteState::FirstSucceed);
    // Clearing the level must also have ended a prop's tutorial with which it began.
    EXPECT_FALSE(Rules()->IsGuide);
    EXPECT_FALSE(Setup::IsVisible("SkipButton"));
}

// Levels 4 to 9 begin with a prop's tutorial.
INSTANTIATE_TEST_SUITE_P(
    Quillmarsh, LevelPlayTest,
    testing::ValuesIn(std::vector<PlayedLevel>{
        {4}, {5}, {6}, {7}, {8}, {9}, {10}, {12}, {17}, {20}, {15, StandIns::HostLanguage::ChineseTaiwan}}),
    [](auto& info) { return "Level" + std::to_string(info.param.number); });

TEST_F(LyricsFightTest, TheChainFollowsTheFinger) {
    Start();
    WaitForTurn();
    hand.Press(Cell(31));
    EXPECT_EQ(CellsIn(WordState::Selected), std::vector{31});
    // Cell 31 lies in the corner, and only the next tile of its row is offered.
    EXPECT_EQ(CellsIn(WordState::Tip), std::vector{32});

    // Cell 42 touches 31 only at a corner, so the chain stays at one tile.
    JumpTo({42});
    EXPECT_EQ(Slots(), "+.....") << "a diagonal step";
    // The jump to 34 takes in 32 and 33 on its way. Cell 44 then joins as the fifth word, though
    // the line wants 35 there.
    JumpTo({34, 44});
    EXPECT_EQ(CellsIn(WordState::Selected), (std::vector{31, 32, 33, 34, 44}));
    // The neighbours of 44 without 34, which is already in the chain.
    EXPECT_EQ(CellsIn(WordState::Tip), (std::vector{43, 45, 54}));
    EXPECT_EQ(Slots(), "++++x.");
    // Cell 43 becomes the sixth and last word. Cell 42 is next to it but finds no place in a line
    // of six.
    JumpTo({43, 42});
    EXPECT_EQ(Tile(4, 2)->State(), WordState::Tip) << "the line has no seventh word";
    JumpTo({33});
    EXPECT_EQ(Slots(), "++++xx") << "a tile further back in the chain";
    // Going back shortens the chain: 44 drops 43, 34 drops 44, and the jump to 32 drops 34 and 33.
    JumpTo({44, 34, 32});
    EXPECT_EQ(Slots(), "++....");

    hand.Lift();
    EXPECT_EQ(CellsIn(WordState::WordUnSelected), (std::vector{31, 32}));
    EXPECT_EQ(Slots(), "......");
    // The tiles of a failed chain show WordUnSelected for a moment before they rest again.
    hand.Wait(0.2);
    EXPECT_EQ(CellsIn(WordState::Normal).size(), 12u);
    EXPECT_EQ(LineNumber(), 1);

    // A flick, whose end is only seen as the finger lifts.
    Input::Feed::Press(Cell(31));
    // Gives the press a moment of its own. The finger is then released five cells on, without a
    // move in between.
    hand.Wait(0.02);
    Input::Feed::Release(Cell(36));
    hand.Wait(0.02);
    EXPECT_EQ(LineNumber(), 2);
}

TEST_F(LyricsFightTest, AJumpEndsAtAGap) {
    Start();
    WaitForTurn();
    // Leaves a hole in the row. The jump from 31 to 36 may fill in 32 and 33, but must not reach
    // across the hole.
    Tile(3, 4)->EliminateDestroy(false);
    hand.Press(Cell(31));
    JumpTo({36});
    EXPECT_EQ(CellsIn(WordState::Selected), (std::vector{31, 32, 33}));
}

TEST_F(LyricsFightTest, AHiddenWordGivesNoVerdictUntilItIsSwept) {
    StartAtLevel(12);
    Enter();
    auto panel = LevelView()->LyricsProblemPanel;
    // The panel is fed directly, past the rules, with nine words of which only the first is
    // hidden.
    SentenceData line{.ALyric = std::vector<Lyric>(9, {.Context = "la"})};
    line.ALyric[0] = {.Hidden = true, .Context = "moon"};
    panel->SetData(12, line);
    EXPECT_EQ(Slots(), "?........");
    // Nine slots need more than one row, so the last slot must sit in the last group.
    EXPECT_EQ(panel->ProblemLyricItemList().back()->Owner()->Parent(), panel->GridLayoutGroups.back());

    using enum LyricGameDataResultTips;
    auto slot = panel->ProblemLyricItemList().front();
    // Right or wrong, a guess at a hidden word has to look the same.
    for (auto verdict : {Selected, SelectedError}) {
        panel->UpdateQuestionLyricView({.ResultTips = Hide | verdict, .SelectedCount = 1, .Lyric = {.Context = "sun"}});
        EXPECT_EQ(Slots(), "o........");
    }
    EXPECT_EQ(slot->LyricText->GetText(), "sun");
    // The sweep gives the verdict: "sun" was wrong, and the true word takes its place.
    slot->SetSweepState(true);
    EXPECT_EQ(Slots(), "x........");
    EXPECT_EQ(slot->LyricText->GetText(), "moon");
    // The same line set again must start masked, without a trace of the guess or the sweep.
    panel->SetData(12, line);
    EXPECT_EQ(Slots(), "?........");
}

TEST_F(LyricsFightTest, StarsGoByTheTimeLeft) {
    StartAtLevel(12);
    struct Case {
        int level;
        double share;
        int less, stars;
    };
    // Level 12 gives three stars from half of the time, two from a fifth and one below that. Level
    // 6 gives three from a fifth. Levels 1 and 4 give three even with nothing left.
    for (auto [level, share, less, stars] : std::vector<Case>{{1, 0, 9, 3},
                                                              {4, 0, 0, 3},
                                                              {6, 0.2, 0, 3},
                                                              {6, 0.2, 1, 2},
                                                              {12, 0.5, 0, 3},
                                                              {12, 0.5, 1, 2},
                                                              {12, 0.2, 0, 2},
                                                              {12, 0.2, 1, 1}}) {
        // With a LevelTime of 200, a share of 0.2 and less at 1, the time left is 40 - 1 = 39.
        // Rounding keeps a share that is inexact in binary from losing a second.
        int left =
            int(std::lround(LevelConfigHelper::Ins()->GetLevelConfigle(StyleType::T_00, level)->LevelTime * share)) -
            less;
        EXPECT_EQ(LyricsNumRuleDefines::GetRating({.LevelId = level}, left), stars) << level << " with " << left;
    }
}

TEST_F(LyricsFightTest, TheClockWaitsForPausesAndFrost) {
    StartAtLevel(12);
    Enter();
    // A reference, so it follows the clock through the whole test.
    auto& time = Rules()->GameTimeData;
    auto secondsIn = [&](double seconds) {
        int before = time.nowTime;
        hand.Wait(seconds);
        return before - time.nowTime;
    };
    // Moves the test half a second away from the ticks, so that three seconds hold exactly three
    // of them.
    hand.Wait(0.5);
    EXPECT_EQ(secondsIn(3), 3);

    world.host.SetFocus(false);
    hand.See("PausePopupView");
    world.host.SetFocus(true);
    // The focus is back but the pause pop-up is still open, and that alone must hold the clock.
    EXPECT_EQ(secondsIn(3), 0);
    Controller()->OpenGamePausePopupView(false);
    hand.SeeGone("PausePopupView");

    UseProp(ItemTypeEnum::Frozen);
    // Comes while the frost's own prop is still playing, and is therefore refused without a
    // charge.
    UseProp(ItemTypeEnum::Broom);
    EXPECT_EQ(secondsIn(14), 0);
    EXPECT_EQ(Owned(ItemTypeEnum::Frozen), 2);
    EXPECT_EQ(Owned(ItemTypeEnum::Broom), 3) << "one prop at a time";
    hand.WaitUntil([&] { return !time.isFrozen; }, "the frost stays", 3);
    // The tick that ends the frost takes no second. The 2.5 seconds after it hold two more ticks.
    EXPECT_EQ(secondsIn(2.5), 2);
}

TEST_F(LyricsFightTest, TimeRunsOutUnderTheFingerAndIsBoughtOnce) {
    Say("quillmarsh hurry on");
    StartAtLevel(12, 30, 50);
    Enter();
    // The line is fully picked when the time runs out, so only the state and the pop-up keep the
    // lift from clearing it.
    HoldLine();
    hand.See("TimeOverPopupView", 11);
    hand.Lift();
    EXPECT_EQ(LineNumber(), 1);
    hand.Wait(1);

    // The first payment is refused by the server: the acorns stay, and so does the pop-up, for a
    // second tap.
    Refuse("user/data");
    hand.Tap(ViewHelper::GetMediator<TimeOverPopupMediator>()->View()->Continue.Button->Owner());
    hand.Wait(1);
    EXPECT_EQ(Data().BaseData().AcornN, 50);
    EXPECT_EQ(Rules()->GameState(), GameState::Over);

    hand.Tap(ViewHelper::GetMediator<TimeOverPopupMediator>()->View()->Continue.Button->Owner());
    hand.SeeGone("TimeOverPopupView");
    // The price of 50 is gone. The item was owned only between the payment and its use, so none is
    // left.
    EXPECT_EQ(Data().BaseData().AcornN, 0);
    EXPECT_EQ(Owned(ItemTypeEnum::AddTime), 0);
    // The clock is set to the 30 bought seconds.
    EXPECT_EQ(Rules()->GameTimeData.nowTime, 30);
    Move();
    EXPECT_EQ(LineNumber(), 2);
}

TEST_F(LyricsFightTest, AFingerThatLiftsUnderAPopUpClearsNothing) {
    StartAtLevel(12);
    Enter();
    // The same lift as under the time-over pop-up, but here the level is not over: the open
    // sub-view alone must refuse the line.
    HoldLine();
    world.host.SetFocus(false);
    hand.See("PausePopupView");
    hand.Lift();
    hand.Wait(0.1);
    EXPECT_EQ(LineNumber(), 1);
}

TEST_F(LyricsFightTest, TheClockWaitsForAPlayerWhoIsAwayAsPlayBeginsOrResumes) {
    StartAtLevel(12);
    auto& time = Rules()->GameTimeData;
    auto expectPauseOnReturn = [&] {
        hand.See("PausePopupView");
        hand.Wait(3);
        EXPECT_EQ(time.nowTime, time.totalTime);
        world.host.SetFocus(true);
        hand.Wait(0.5);
        hand.Tap("Keep playing");
    };
    // The focus goes right after this call, before play has begun, when CanPause still refuses.
    // The pause has to come once the level starts.
    Controller()->InitController();
    world.host.SetFocus(false);
    expectPauseOnReturn();
    hand.Wait(0.1);
    // This time the app leaves just after the pause was dismissed, as play is about to resume.
    world.host.SetFocus(false);
    expectPauseOnReturn();
    hand.SeeGone("PausePopupView");
    hand.Wait(3);
    EXPECT_LT(time.nowTime, time.totalTime);
}

TEST_F(LyricsFightTest, WhoIsCalledAwayAndBackWithinAFrameFindsThePause) {
    StartAtLevel(12);
    Enter();
    // Both changes happen without a frame in between. Only the subscription made in Start can
    // notice them; a check made once a frame would find the app in front.
    world.host.SetFocus(false);
    world.host.SetFocus(true);
    int before = Rules()->GameTimeData.nowTime;
    hand.See("PausePopupView", 0.5);
    hand.Wait(2);
    EXPECT_EQ(Rules()->GameTimeData.nowTime, before);
}

TEST_F(LyricsFightTest, ALongFrameTakesAllItsSecondsAndTheBackgroundNone) {
    StartAtLevel(12);
    Enter();
    auto& time = Rules()->GameTimeData;
    hand.Wait(0.5);
    int before = time.nowTime;
    // One frame of five seconds has to count as five ticks, not as one.
    clock.Step(5);
    EXPECT_EQ(before - time.nowTime, 5);
    // No frame comes while the system holds the app.
    Application::Paused().Set(true);
    Application::Paused().Set(false);
    // The minute is the time the app spent in the background, and it must not be taken from the
    // clock.
    clock.Step(60);
    EXPECT_EQ(before - time.nowTime, 5);
}

TEST_F(LyricsFightTest, ANewSongDoesNotStartTheClockUnderAPopUp) {
    StartAtLevel(12);
    Enter();
    auto title = Rules()->GameViewData.MusicName;
    UseProp(ItemTypeEnum::ChangeMusic);
    hand.WaitUntil([&] { return Rules()->GameViewData.MusicName != title; }, "the song is the same");
    // The new song is in place while the pause opens over it. A replacement keeps the state, so
    // only the pop-up holds the clock at the full time.
    Controller()->OpenGamePausePopupView(true);
    hand.Wait(3);
    EXPECT_EQ(Rules()->GameTimeData.nowTime, Rules()->GameTimeData.totalTime);
    Controller()->OpenGamePausePopupView(false);
    ClearBoard();
}

TEST_F(LyricsFightTest, AChangeOfSongThatFailsChangesNothing) {
    StartAtLevel(12);
    Enter();
    Move();
    WaitForTurn();
    // Two props are made to work first, to see that a failed change leaves them running.
    for (auto prop : {ItemTypeEnum::MarkPen, ItemTypeEnum::Frozen}) {
        UseProp(prop);
        hand.WaitUntil([] { return !Rules()->IsToolPlaying; }, "the prop does not end");
    }
    // Still valid after the long wait below, since the playing prop and the frost both hold the
    // clock.
    int left = Rules()->GameTimeData.nowTime;
    auto title = Rules()->GameViewData.MusicName;
    AllowError(".mp3");
    world.cdn.http.Inject("*", {.instead = ServerReply{.status = 500}});
    UseProp(ItemTypeEnum::ChangeMusic);
    hand.Wait(0.5);
    hand.WaitUntil([] { return !Rules()->IsToolPlaying; }, "the prop does not end", 40);
    EXPECT_EQ(Toast(), "No other song could be loaded");
    // A song prop is not charged when it starts, so the failure leaves the stock at three.
    EXPECT_EQ(Owned(ItemTypeEnum::ChangeMusic), 3);
    EXPECT_EQ(Rules()->GameViewData.MusicName, title);
    EXPECT_EQ(LineNumber(), 2);
    EXPECT_EQ(Rules()->GameTimeData.nowTime, left);
    EXPECT_TRUE(Rules()->GameTimeData.isFrozen);
    for (auto paidFor : {"Ice", "MarkLine"}) EXPECT_TRUE(Setup::IsVisible(paidFor)) << paidFor;
}

TEST_F(LyricsFightTest, ASongThatArrivesAfterTheLevelWasLeftIsDropped) {
    StartAtLevel(12);
    Enter();
    auto title = Rules()->GameViewData.MusicName;
    // The late answer makes it possible to leave the level while the song is under way.
    world.cdn.http.Inject("*", {.lateSeconds = 1}, 1);
    UseProp(ItemTypeEnum::ChangeMusic);
    hand.Wait(1.2);
    Controller()->DisposeController(LevelCompleteState::Failed);
    // The same level again, but with a new token: the song asked for before must not land on this
    // board.
    Enter();
    hand.Wait(3);
    EXPECT_EQ(Rules()->GameViewData.MusicName, title);
    ClearBoard();
    // Not FirstSucceed, because leaving with Failed has ended the state New by which PassLevel
    // knows a first try.
    EXPECT_EQ(Data().CurEnterLevel().LeveState, LevelCompleteState::Succeed);
}

TEST_F(LyricsFightTest, LeavingInAPropsTutorialLeavesNothingBlocked) {
    StartAtLevel(4);
    Enter();
    Move();
    // The board is blocked by the tutorial at this point, which is what makes leaving now worth a
    // test.
    ASSERT_FALSE(LevelView()->WordGridStagePanel->TakesPicks());
    Controller()->DisposeController(LevelCompleteState::Failed);

    // Marks the tutorial as done, so that ChooseGuide does not start it again and block the board
    // for a good reason.
    Data().GameData().toolsGuide.push_back(ItemTypeEnum::MarkPen);
    Enter();
    hand.Tap("PauseButton");
    hand.See("PausePopupView");
    Controller()->OpenGamePausePopupView(false);
    Move();
    EXPECT_EQ(LineNumber(), 2);
    // The use in the tutorial was free, and none has been used since.
    EXPECT_EQ(Owned(ItemTypeEnum::MarkPen), 3);
}

TEST_F(LyricsFightTest, APropThatCannotBeUsedSaysWhy) {
    StartAtLevel(10);
    Enter();
    UseProp(ItemTypeEnum::ChangeMusic);
    hand.Wait(0.1);
    EXPECT_EQ(Toast(), "New Song cannot be used in this level");

    auto late = ItemDataHelper::Ins()->GetItemData(ItemTypeEnum::Broom).value();
    late.UnlockLevel = 11;
    // An item in this list counts as unlocked whatever the level, so the list has to be empty for
    // UnlockLevel 11 to refuse at level 10.
    Data().GameData().UnlockItems.clear();
    EXPECT_FALSE(Controller()->IsCanUseProp(late, false));
    hand.Wait(0.1);
    EXPECT_EQ(Toast(), "Unlocks at level 11");

    Move();
    // Follows straight on the drag, while the tiles of the line are still clearing and a prop for
    // a line has to wait.
    UseProp(ItemTypeEnum::MarkPen);
    hand.Wait(0.1);
    EXPECT_EQ(Toast(), "Not so fast! Try again in a moment");
    EXPECT_FALSE(Controller()->IsCanUseProp(late, false));
    hand.Wait(0.1);
    EXPECT_EQ(Toast(), "Unlocks at level 11") << "a moment would not help";

    WaitForTurn();
    // Takes away the three that are owned, so the next use leads to the purchase.
    GameDataEx::AddItem(Data().GameData(), ItemTypeEnum::MarkPen, -3);
    UseProp(ItemTypeEnum::MarkPen);
    hand.See("PurchasePropView");
    EXPECT_EQ(Rules()->GameState(), GameState::Paused);
}

TEST_F(LyricsFightTest, APropThatWouldDoNothingIsKept) {
    StartAtLevel(17);
    Enter();
    for (auto prop : {ItemTypeEnum::MarkPen, ItemTypeEnum::Magnifier, ItemTypeEnum::Broom, ItemTypeEnum::Frozen}) {
        SCOPED_TRACE(Format("{}", prop));
        // The first use takes effect, and the second meets a prop that is still at work. Only the
        // first is charged, so three become two.
        for (int time = 0; time < 2; time++) {
            UseProp(prop);
            hand.Wait(0.1);
            hand.WaitUntil([] { return !Rules()->IsToolPlaying; }, "the prop does not end");
        }
        EXPECT_THAT(Toast(), testing::EndsWith(" isn't needed right now"));
        EXPECT_EQ(Owned(prop), 2);
    }
    EXPECT_TRUE(Setup::IsVisible("MarkLine")) << "what was paid for stays under the others";
}

TEST_F(LyricsFightTest, ALaterLevelDoesNotTeachWhatTheFirstDoes) {
    StartAtLevel(12);
    // Below GuideLines, as for a player whose tutorial is unfinished. Level 12 must still start
    // without it, since ChooseGuide also asks for the first level.
    Data().GameData().Guide = 1;
    Enter();
    hand.Wait(1);
    EXPECT_FALSE(Setup::IsVisible("SelectFirstSentenceMask"));
    Move();
    EXPECT_EQ(LineNumber(), 2);
}

TEST_F(LyricsFightTest, TheLastLineCanBeSkippedAndPaysOnce) {
    StartAtLevel(13);
    Enter();
    while (Rules()->GameState() != GameState::Over) Move();
    // The last line stays in the panel with its guesses swept, so hidden words show as right too.
    EXPECT_THAT(Slots(), testing::Each('+'));
    hand.See("SkipButton");
    hand.Tap("SkipButton");
    hand.See("PassLevelPopupView", 0.5);
    // A second skip, after the pop-up has its data, finds _pass empty and must change nothing.
    Controller()->ExecuteSkipPassMusicCommand();
    // Long enough for the last piece to end by itself, which asks for the pass once more.
    hand.Wait(6);
    EXPECT_EQ(Owned(ItemTypeEnum::SkipLevel), 1);
    EXPECT_EQ(Data().BaseData().AcornN, 210);
}

TEST_F(LyricsFightTest, ALevelWhoseFilesDoNotComeLeavesTheHomeAsItWas) {
    ExpectError("预下载地图资源失败");
    AllowError("/quillmarsh/maps/");
    world.cdn.http.Inject("/quillmarsh/maps/*", {.instead = ServerReply{.status = 404}});
    StartAtLevel(12);
    Controller()->InitController();
    hand.WaitUntil([this] { return !Toast().empty(); }, "nothing is said");
    EXPECT_FALSE(Setup::IsVisible("LyricsView"));
    // The failed attempt must leave nothing behind that keeps the same level from opening now.
    world.cdn.http.ClearFaults();
    Enter();
}

TEST_F(LyricsFightTest, TheFirstLevelIsReportedUntilTheServerHasIt) {
    Refuse("event/report", 5);
    Start();
    hand.Wait(60);
    // Five refusals and one success. The pauses between them are 1 + 2 + 4 + 8 + 16 = 31 seconds,
    // well within the minute.
    EXPECT_EQ(Requests("event/report").size(), 6u);
}

} // namespace

} // namespace Quillmarsh
