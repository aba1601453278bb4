/*
 * Plays whole rounds on the quiz board with a simulated hand and checks what the player would then
 * see and what was sent to the server. A test first says how the rival and the duel are to behave,
 * then enters a round up to the open cards, taps, and compares card looks, texts, totals and
 * request counts. The helpers read the live view through its mediator at each call, so they need a
 * board that is already loaded. Several tests resync in the middle of a state, which makes the
 * board replay the round without its animations.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"
#include "Tovrin/Moves/GoodPlayer.h"
#include "Tovrin/Testing/DuelFixture.h"
#include "engine/ui/input/Input.h"
#include "framework/view/ViewHelper.h"
#include "setup/hand/VisibleObjects.h"

namespace Tovrin {

namespace {

using Look = EnumAnswerOptionsType;
using Setup::FindVisible;
using Setup::IsVisible;

// The right card is always the first.
class QuizBoardTest : public DuelFixture {
protected:
    static Ref<SongQuizView> View() { return ViewHelper::GetMediator<SongQuizMediator>()->View(); }
    static const std::vector<Ref<AnswerItem>>& Cards() {
        return View()->AnswerPanel->ChooseAnswerGroup->AnswerItemList();
    }
    // Gives the looks in the order of the list, so one comparison checks all the cards at once.
    static std::vector<Look> Looks() {
        std::vector<Look> looks;
        for (auto& card : Cards()) looks.push_back(card->OptionsType());
        return looks;
    }
    // Reads the number as drawn, which during a count is one on the way to the total. A text that
    // doesn't start with a number makes stoi throw.
    static int ShownTotal(Ref<PlayerInfoUI> corner) { return std::stoi(corner->ScoreText->GetText()); }

    void Enter(const std::string& questions, int sprite = 1) {
        Begin(questions);
        Pick(sprite);
        AwaitMove();
    }

    // The state of choosing a sprite is ruled out because confirming a sprite counts as a next
    // move too, and the wait would end before any card is open.
    void AwaitMove() {
        hand.WaitUntil([] { return !IsIn(EnumStateMachineType::FightSelectSpriteProgress) && GoodPlayer::NextMove(); },
                       "the cards never turn", 40);
        hand.Wait(0.5);
    }

    // Counts from 1, so Tap(1) gives the right answer and any other card a wrong one. A number
    // beyond the list throws in at().
    void Tap(int card) { hand.Tap(Cards().at(card - 1)->Content->Owner()); }

    void ExpectServersTotalsAfterReveal() {
        Reach(EnumStateMachineType::FightPublicAnswerProgress);
        // When points fly up, the totals start to count 0.8 seconds into the fade-out and take 0.5
        // more. They stand still after 1.3 seconds, before this wait ends.
        hand.Wait(1.6);
        EXPECT_EQ(ShownTotal(View()->TopPanel->LeftPlayerInfoUi), Duel().Scores()[StandIns::SongQuiz::UserSeat].total);
        EXPECT_EQ(ShownTotal(View()->TopPanel->RightPlayerInfoUi),
                  Duel().Scores()[StandIns::SongQuiz::RivalSeat].total);
    }
};

} // namespace

// Makes the user's column overflow and the rival attack in the same round, so that the lines, the
// sum, the large sprite and the reports are checked against each other.
TEST_F(QuizBoardTest, LinesAddUpThroughAnAttackAndBothScoresAreReportedOnce) {
    for (auto situation : {"tovrin rival sprite 8", "tovrin rival right", "tovrin luck always"}) Say(situation);
    Enter("guide");
    // A plate with room for four lines.
    View()->ScoreboardPanel->ScrollView->SetSize({466, 168});
    GoodPlayer::NextMove()->make(hand);
    // Once the answer is given the round has no second move, even though the scores are still
    // coming in.
    EXPECT_FALSE(GoodPlayer::NextMove());
    hand.See("BlurImage/ScrollView/ScoreColumnGroup/ScoreItem_attacked", 15);
    hand.See("RightBigElfCanvasGroup");
    hand.Wait(0.6);
    // The fifth line has pushed the first out.
    EXPECT_FALSE(IsVisible("ScoreColumnGroup/ScoreItem_good"));
    // Correct, Perfect, the difficulty and Ping's skill, less what Hook has taken.
    EXPECT_EQ(View()->ScoreboardPanel->ShownTotal(), 100 + 40 + 10 + 40 - 55);
    // The corner totals must agree with the server's, whatever the column has shown on the way.
    ExpectServersTotalsAfterReveal();
    EXPECT_EQ(Requests("event/callback").size(), 2);
    // The large sprite is hidden when its sequence is killed, so it must be gone by the reveal.
    EXPECT_FALSE(IsVisible("RightBigElfCanvasGroup"));
}

// Covers an answer that the server turns down, then a wrong one that it takes, then a resync on
// top of the marked cards.
TEST_F(QuizBoardTest, ARefusedAnswerReopensTheCardsAndAWrongOneShowsTheRightOne) {
    Say("tovrin rival late");
    Enter("guide");
    Refuse("answer");
    ExpectError("CommitAnswerCommand");
    Tap(3);
    // Gives the tap time to be taken. Without it AwaitMove could find the cards still open from
    // before the tap and end too early.
    hand.Wait(0.05);
    AwaitMove();
    EXPECT_EQ(Looks(), std::vector(4, Look::EnableOptions));

    Tap(2);
    Tap(1);
    hand.See("AnswerItemId_2/Content/LeftPortraitView");
    // The refused tap on card 3 and the accepted one on card 2 make two. The tap on card 1 came
    // after an answer and sent nothing.
    EXPECT_EQ(Requests("answer").size(), 2);
    // Card 1 is the right one, card 2 the user's mistake, and the two cards that nobody needs turn
    // gray.
    std::vector marked{Look::GreenOptions, Look::ErrorOptions, Look::GrayOptions, Look::GrayOptions};
    EXPECT_EQ(Looks(), marked);
    hand.See("Waiting for your rival…");

    // The replay has to bring back the same marks and must not open the cards for another answer.
    Resync();
    EXPECT_EQ(Looks(), marked);
    EXPECT_FALSE(GoodPlayer::NextMove());
    hand.See("ScoreColumnGroup/ScoreItem_wrong");
}

TEST_F(QuizBoardTest, WhoOpensTheMicrophoneByMistakeMayCloseItAtOnce) {
    Say("tovrin rival late");
    Enter("guide");
    // Looked up once, so that the second tap lands on the very same spot, whatever the button
    // there looks like by then.
    Vec2 key = Setup::WhereToTap("MicCloseButton");
    for (bool isOn : {true, false}) {
        hand.Tap(key);
        hand.Wait(0.25);
        EXPECT_EQ(world.host.voice.MicrophoneOn(), isOn);
    }
}

// Resyncs twice: while the round's banner is up, and during the reveal. Each time the board must
// jump to the right picture and still carry on to open cards.
TEST_F(QuizBoardTest, ResyncsInTheOpeningAndTheRevealLeaveALiveBoard) {
    Say("tovrin rival right");
    Begin("guide ai");
    hand.WaitUntil([] { return GoodPlayer::NextMove().has_value(); }, "no sprite can be confirmed");
    GoodPlayer::NextMove()->make(hand);
    EXPECT_FALSE(GoodPlayer::NextMove());
    hand.See("RoundsTip", 30);
    Resync();
    // A replay leaves the banner out, because the report step returns before it builds one.
    EXPECT_FALSE(IsVisible("RoundsTip"));
    AwaitMove();
    Tap(2);
    Reach(EnumStateMachineType::FightPublicAnswerProgress);
    Resync();
    // In a replay the reveal is completed at once: card 1 is green and the others have already
    // faded out.
    EXPECT_EQ(Looks().front(), Look::GreenOptions);
    EXPECT_FALSE(IsVisible("AnswerItemId_2"));
    hand.See("RoundsTip");
    EXPECT_EQ(ShownTotal(View()->TopPanel->RightPlayerInfoUi), Duel().Scores()[StandIns::SongQuiz::RivalSeat].total);
    AwaitMove();
    EXPECT_EQ(Looks(), std::vector(4, Look::EnableOptions));
}

TEST_F(QuizBoardTest, ASnapshotThatComesAfterTheIntroLeavesALiveBoard) {
    Begin("guide ai");
    Pick(1);
    Reach(EnumStateMachineType::FightShowElfBattlesProgress);
    // Holds the sync reply back for 8 seconds, so the snapshot arrives when the intro is over and
    // the board has moved on.
    world.server.replies.Inject("/v3/api/tovrin/sync/play", {.lateSeconds = 8}, 1);
    Resync();
    AwaitMove();
    EXPECT_EQ(Looks(), std::vector(4, Look::EnableOptions));
}

TEST_F(QuizBoardTest, ACoveredCardTakesNoAnswerAlsoAfterAResync) {
    Say("tovrin set points 400");
    Say("tovrin set unlocks told");
    Enter("guide", 11);
    // The cover has to come back with the replayed round, or the hidden card could be answered.
    Resync();
    hand.Tap(FindVisible("HiddenAnswerOptions").at(0));
    hand.Wait(0.5);
    // The hint may come as a toast or as a text on the board, and either will do.
    EXPECT_TRUE(Toast() == "Trio says: not this one" || IsVisible("Trio says: not this one"));
    EXPECT_TRUE(Requests("answer").empty());
    EXPECT_TRUE(GoodPlayer::NextMove());
}

TEST_F(QuizBoardTest, LeavingTakesTheSettingsAndAConfirmation) {
    Enter("guide");
    hand.Tap("BackButton");
    hand.Wait(0.5);
    hand.Tap("ExitBtn");
    hand.Wait(3.6);
    // Opening the settings and pressing exit must not leave the game yet. The request goes out
    // after the confirmation, and once.
    EXPECT_TRUE(Requests("play").empty());
    hand.Tap("Leave");
    hand.SeeGone("SongQuizView");
    hand.Wait(1);
    EXPECT_EQ(Requests("play").size(), 1);
}

TEST_F(QuizBoardTest, ARivalWhoLeavesInTheLastSecondsEndsTheZoomAndTheWarning) {
    Say("tovrin rival late");
    Enter("emoji");
    hand.See("WarningImage", 12);
    hand.Tap("RaiseQuestionUi/EmojiContent");
    hand.See("EmojiAtlasPanel");

    Say("tovrin rival leaves");
    Reach(EnumStateMachineType::FightGameOverProgress);
    // The game can end while the zoomed riddle is open and the clock is warning. Both must close,
    // and multi-touch, which the pinch needs, must be off again.
    EXPECT_FALSE(IsVisible("EmojiAtlasPanel"));
    EXPECT_FALSE(IsVisible("WarningImage"));
    EXPECT_FALSE(Input::MultiTouchEnabled());
}

TEST_F(QuizBoardTest, TheRivalGivesNothingAwayAndTimeRunsOutOverTheZoomedRiddle) {
    Say("tovrin rival right");
    Enter("emoji");
    hand.Tap("RaiseQuestionUi/EmojiContent");
    hand.See("EmojiAtlasPanel");
    auto zoom = View()->EmojiAtlasPanel->GridLayoutScaler;
    float side = zoom->GetCurrentCellSize().x;
    // The fingers start 200 apart and end 400 apart, yet the cells are expected to grow by a
    // tenth, not to double.
    Input::Feed::Press({275, 800}, 0);
    Input::Feed::Press({475, 800}, 1);
    hand.Wait(0.1);
    Input::Feed::Move({675, 800}, 1);
    hand.Wait(0.1);
    EXPECT_NEAR(zoom->GetCurrentCellSize().x, side * 1.1, 0.1);
    // Lifts the fingers one after the other. A tap would close the zoom, so neither release may
    // count as one.
    for (auto [finger, x] : {std::pair{1, 675.f}, {0, 275.f}}) {
        Input::Feed::Release({x, 800}, finger);
        hand.Wait(0.1);
    }
    EXPECT_TRUE(IsVisible("EmojiAtlasPanel")) << "the end of a pinch is no tap";

    hand.See("WarningImage", 12);
    Reach(EnumStateMachineType::FightCommitAnswerWaitFinishProgress);
    hand.Wait(0.3);
    // The rival has answered by now, but the cards must look untouched until the user's own time
    // is over.
    EXPECT_EQ(Looks(), std::vector(4, Look::EnableOptions));
    hand.SeeGone("EmojiAtlasPanel");
    EXPECT_FALSE(IsVisible("WarningImage"));
    EXPECT_FALSE(Input::MultiTouchEnabled());
    hand.See("AnswerItemId_1/Content/RightPortraitView");
    ExpectServersTotalsAfterReveal();
}

} // namespace Tovrin
