/*
 * Plays levels through a simulated hand to check what props do to the bar, the board, the clock
 * and the popups. A test enters a level, starts a prop with UseProp, and then lets it end or cuts
 * across it with a match, a pause or an exit. IsToolPlaying tells whether a prop is still running.
 * Tiles are addressed by one number, x * 10 + y, so x 3 and y 4 give 34.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/ProUsingHelper.h"
#include "Quillmarsh/Testing/LevelFixture.h"
#include "engine/ui/input/Gestures.h"
#include "kits/audio/AudioManager.h"
#include "setup/hand/VisibleObjects.h"

namespace Quillmarsh {

namespace {

using enum ItemTypeEnum;
using LyricsViewDefines::GameState;
using Setup::IsVisible;

class PropsTest : public LevelFixture {
protected:
    void EnterLevel(int level) {
        StartAtLevel(level);
        Enter();
        hand.Wait(0.5);
    }
    void WaitForProp() {
        hand.WaitUntil([] { return !Rules()->IsToolPlaying; }, "the prop does not end");
    }
    // Leaves out AddTime and SkipLevel, which have no key to tap.
    static std::vector<ItemTypeEnum> PropsWithKeys() {
        std::vector<ItemTypeEnum> types;
        for (auto& prop : Prop::All())
            if (prop.HasKey()) types.push_back(prop.type);
        return types;
    }
    static Ref<PropItem> Key(ItemTypeEnum type) { return LevelView()->BottomPropsPanel->GetPropItem(type); }
    static std::string Title() { return Rules()->GameViewData.MusicName; }
    // A mask that is still active but has faded to alpha 0 counts as uncovered.
    static int MaskedSlots() {
        return int(std::ranges::count_if(LevelView()->LyricsProblemPanel->ProblemLyricItemList(), [](auto& slot) {
            return slot->HideMaskImage->Owner()->ActiveSelf() && slot->HideMaskImage->Alpha() > 0;
        }));
    }
    // As fast as a finger can, and whatever prop is running.
    void DragLine() {
        std::vector<Setup::Place> path;
        for (auto& word : Rules()->GameViewData.curSentence.ALyric)
            path.push_back(Cell(word.Position.x * 10 + word.Position.y));
        hand.Drag(path, 0);
    }
    // Stops with the last line unmatched, and waits until the board is ready for it.
    void PlayToLastLine() {
        while (LineNumber() < Rules()->GameViewData.SentenceCount) Move();
        WaitForTurn();
    }
};

// All props run one after another in the same level, so each also starts from what the one before
// has left behind.
TEST_F(PropsTest, EachPropCostsOneHoldsTheClockAndLeavesNoIcon) {
    EnterLevel(12);
    for (auto type : PropsWithKeys()) {
        SCOPED_TRACE(Format("{}", type));
        UseProp(type);
        EXPECT_EQ(Rules()->GameState(), GameState::Paused);
        WaitForProp();
        EXPECT_EQ(Key(type)->CountText->GetText(), "2");
        EXPECT_EQ(Rules()->GameState(), GameState::Playing);
        // The pen finishes before its icon has gone: the fade takes another 0.2 s.
        hand.Wait(0.3);
        for (auto name : {"FlyIconItem", "GramophoneTargetEffect", "BroomTargetEffect", "LeftCloud"})
            EXPECT_FALSE(IsVisible(name)) << name;
    }
    EXPECT_EQ(UIFlyEfiice::Ins()->Owner()->ChildCount(), 2) << "one icon serves all, beside its template";
}

TEST_F(PropsTest, ThePensLineStaysUntilItIsMatched) {
    EnterLevel(12);
    auto line = LevelView()->line;
    auto tiles = Controller()->GetSentenceWordPosition(Rules()->GameViewData.curSentence);
    UseProp(MarkPen);
    // Dragged while the pen still holds the board, so the match must not count.
    DragLine();
    EXPECT_EQ(LineNumber(), 1) << "the board waits for the pen";
    WaitForProp();
    hand.Wait(1);
    EXPECT_EQ(line->Progress(), 1);
    EXPECT_EQ(line->Points().size(), tiles.size());
    DragLine();
    EXPECT_EQ(LineNumber(), 2);
    EXPECT_FALSE(line->Owner()->ActiveSelf());
}

// The first half matches the line while the magnifier is on its way, which must end the prop at
// once. The second lets it land.
TEST_F(PropsTest, TheMagnifierMarksTheFirstTileUnlessTheLineIsMatchedBefore) {
    EnterLevel(12);
    UseProp(Magnifier);
    DragLine();
    EXPECT_FALSE(Rules()->IsToolPlaying);
    // Props that act on a line wait while one clears, so the next use comes after a pause.
    hand.Wait(0.7);

    UseProp(Magnifier);
    // The mark comes 1.55 s after the icon has arrived. No mark at 1.95 s and one at 2.15 s thus
    // put the flight at roughly 0.4 to 0.6 s.
    hand.Wait(1.95);
    EXPECT_EQ(CellsIn(WordState::Tip_Magnifier).size(), 0u);
    hand.Wait(0.2);
    auto first = Rules()->GameViewData.curSentence.ALyric.front().Position;
    EXPECT_EQ(CellsIn(WordState::Tip_Magnifier), std::vector{first.x * 10 + first.y});
}

TEST_F(PropsTest, TheMagnifiersMarkOutlastsEveryDragButTheRightOne) {
    EnterLevel(12);
    auto first = Rules()->GameViewData.curSentence.ALyric.front().Position;
    int marked = first.x * 10 + first.y, beside = 0;
    // For a mark at 34 the candidates are 24, 44, 33 and 35, and the last one that holds a tile is
    // kept.
    for (int place : {marked - 10, marked + 10, marked - 1, marked + 1})
        if (Tile(place / 10, place % 10)) beside = place;
    UseProp(Magnifier);
    hand.Wait(1);
    // The finger is down on another tile when the mark arrives. The marked tile then shows Tip,
    // and turns to Tip_Magnifier only after the lift.
    hand.Press(Cell(beside));
    WaitForProp();
    EXPECT_EQ(Tile(first.x, first.y)->State(), WordState::Tip);
    hand.Lift();
    hand.Wait(0.3);
    EXPECT_EQ(CellsIn(WordState::Tip_Magnifier), std::vector{marked});
    // A drag that begins on the marked tile but does not match the line must leave the mark as
    // well.
    hand.Drag({Cell(marked), Cell(beside)}, 0.1);
    hand.Wait(0.3);
    EXPECT_EQ(CellsIn(WordState::Tip_Magnifier), std::vector{marked});
    DragLine();
    hand.Wait(1);
    EXPECT_EQ(CellsIn(WordState::Tip_Magnifier), std::vector<int>{});
}

TEST_F(PropsTest, ASecondTapOnABroomSaysNothing) {
    EnterLevel(20);
    UseProp(Broom);
    hand.Wait(0.3);
    UseProp(Broom);
    WaitForProp();
    EXPECT_EQ(Toast(), "");
    // The second tap is not charged either: two are left, as after a single use.
    EXPECT_EQ(Owned(Broom), 2);
}

TEST_F(PropsTest, TheBroomUncoversItsOwnLineOnly) {
    EnterLevel(20);
    UseProp(Broom);
    DragLine();
    ASSERT_EQ(LineNumber(), 2);
    int masked = MaskedSlots();
    // Without a masked slot in the second line, the comparison below would prove nothing.
    ASSERT_GT(masked, 0);
    WaitForProp();
    // The first broom was meant for a line already matched, so its end must not uncover the new
    // one.
    EXPECT_EQ(MaskedSlots(), masked);

    UseProp(Broom);
    WaitForProp();
    hand.Wait(0.6);
    EXPECT_EQ(MaskedSlots(), 0);
}

TEST_F(PropsTest, TheGramophonePlaysForAsLongAsTheLineLasts) {
    EnterLevel(12);
    auto line = Rules()->GameViewData.curSentence;
    UseProp(Gramophone);
    hand.Wait(0.7);
    EXPECT_TRUE(AudioManager::GetSoundUnit(AudioManager::DEFAULT_MUSIC)->Source()->IsPlaying());
    // The times are in milliseconds. For a line of length L the prop still runs at L + 0.6 s and
    // has ended by L + 0.9 s.
    hand.Wait((line.EndTime - line.StartTime) / 1000.0 - 0.1);
    EXPECT_TRUE(Rules()->IsToolPlaying);
    hand.Wait(0.3);
    EXPECT_FALSE(Rules()->IsToolPlaying);
}

TEST_F(PropsTest, ClosingThePauseDoesNotStartTheClockUnderAProp) {
    EnterLevel(12);
    UseProp(Gramophone);
    // Opened and closed while the gramophone runs. The state must stay Paused until the prop
    // itself ends.
    Controller()->OpenGamePausePopupView(true);
    Controller()->OpenGamePausePopupView(false);
    hand.SeeGone("PausePopupView");
    ASSERT_TRUE(Rules()->IsToolPlaying);
    EXPECT_EQ(Rules()->GameState(), GameState::Paused);
    WaitForProp();
    EXPECT_EQ(Rules()->GameState(), GameState::Playing);
}

class LastLineTest : public PropsTest, public testing::WithParamInterface<ItemTypeEnum> {};

TEST_P(LastLineTest, PassesTheLevelUnderARunningProp) {
    EnterLevel(12);
    PlayToLastLine();
    auto title = Title();
    UseProp(GetParam());
    DragLine();
    ASSERT_EQ(Rules()->GameState(), GameState::Over);
    hand.See("PassLevelPopupView");
    // Gives a song change that was under way the time to act, so that the title would differ if it
    // still did.
    hand.Wait(1);
    EXPECT_EQ(Title(), title);
    EXPECT_FALSE(IsVisible("LeftCloud"));
}

INSTANTIATE_TEST_SUITE_P(Props, LastLineTest, testing::Values(Gramophone, ChangeMusic));

TEST_F(PropsTest, LeavingUnderAnyPropLeavesNothingToTheNextLevel) {
    EnterLevel(12);
    for (auto type : PropsWithKeys()) {
        SCOPED_TRACE(Format("{}", type));
        UseProp(type);
        // Long enough for the prop to be under way when the level is left.
        hand.Wait(0.55);
        Controller()->DisposeController(LevelCompleteState::Failed);
        Enter();
        hand.Wait(0.3);
        for (auto name : {"FlyIconItem", "MarkLine", "GramophoneTargetEffect", "BroomTargetEffect", "Ice", "LeftCloud"})
            EXPECT_FALSE(IsVisible(name)) << name;
        EXPECT_FALSE(Rules()->GameTimeData.isFrozen);
        EXPECT_EQ(Rules()->GameState(), GameState::Playing);
    }
    // A board still held by an earlier prop would refuse this move.
    Move();
    EXPECT_EQ(LineNumber(), 2);
}

TEST_F(PropsTest, TheIceLastsAsLongAsTheFrostOrTheSong) {
    EnterLevel(12);
    UseProp(Frozen);
    // Ice at 14 s and none within 3 s more puts its end between 14 and 17 s.
    hand.Wait(14);
    EXPECT_TRUE(IsVisible("Ice"));
    hand.SeeGone("Ice", 3);

    UseProp(Frozen);
    WaitForProp();
    auto title = Title();
    UseProp(ChangeMusic);
    WaitForProp();
    EXPECT_NE(Title(), title);
    // The new song must take the ice away almost at once, long before the frost would run out.
    hand.SeeGone("Ice", 0.2);
}

class PropTipTest : public PropsTest, public testing::WithParamInterface<int> {};

TEST_P(PropTipTest, WaitsForATapOfItsOwn) {
    EnterLevel(GetParam());
    Move();
    // The tip has to stay up by itself for these seconds, with the clock stopped, until the tap
    // below.
    hand.Wait(6);
    EXPECT_TRUE(IsVisible("Tap to continue"));
    EXPECT_EQ(Rules()->GameState(), GameState::Paused);
    hand.Tap(Cell(77));
    WaitForProp();
    hand.SeeGone("TutorialView");
    EXPECT_EQ(Rules()->GameState(), GameState::Playing);
    // Three of each are left after the lesson, the same count as the bar test finds for a broom
    // never used.
    EXPECT_EQ(Owned(Gramophone) + Owned(ChangeMusic), 6);
}

TEST_P(PropTipTest, LiesUnderAPauseThatCameBeforeIt) {
    EnterLevel(GetParam());
    Move();
    // The pause opens before the tip does. The taps below must then reach the popups, not the tip
    // beneath them.
    Controller()->OpenGamePausePopupView(true);
    hand.See("TutorialView");
    hand.Wait(1);
    hand.Tap("Leave");
    hand.Wait(0.7);
    hand.See("GameExitPopupView");
    hand.Tap("Keep playing");
    hand.SeeGone("GameExitPopupView");
}

// The levels that teach the gramophone, the frost and the new song.
INSTANTIATE_TEST_SUITE_P(Props, PropTipTest, testing::Values(7, 8, 9));

// Sets up one key for each look, then checks that tapping the plus opens the shop.
TEST_F(PropsTest, TheBarShowsCountsLocksAndBans) {
    StartAtLevel(6);
    auto& record = Data().GameData();
    record.toolsGuide.push_back(Broom);
    record.UnlockItems = {ChangeMusic};
    Enter();
    LevelView()->BottomPropsPanel->SetData({ChangeMusic});
    GameDataEx::AddItem(record, MarkPen, 147);
    GameDataEx::AddItem(record, Magnifier, -3);

    // Joins the texts of all visible parts, so a key showing two states at once, such as a count
    // and a ban, fails the comparison.
    auto look = [](ItemTypeEnum type) -> std::string {
        auto key = Key(type);
        return (key->ReminderImage->ActiveSelf() ? key->CountText->GetText() : "") +
               (key->AddButton->ActiveSelf() ? "+" : "") + (key->BannedImage->ActiveSelf() ? "banned" : "") +
               (key->LockImage->ActiveSelf() ? key->UnlockText->GetText() : "");
    };
    // 147 on top of the 3 at the start make 150, which the key shows as 99. Taking 3 from the
    // magnifier leaves none, hence the plus.
    EXPECT_EQ(look(MarkPen), "99");
    EXPECT_EQ(look(Magnifier), "+");
    EXPECT_EQ(look(Broom), "3");
    EXPECT_EQ(look(Gramophone), "Lv. 7");
    EXPECT_EQ(look(ChangeMusic), "banned");
    EXPECT_EQ(record.UnlockItems, (std::vector{ChangeMusic, MarkPen, Magnifier, Broom}));

    hand.Wait(0.5);
    hand.Tap(Gestures::CenterOf(Key(Magnifier)->AddButton) - Vec2{6, 6});
    hand.See("PurchasePropView");
}

} // namespace

} // namespace Quillmarsh
