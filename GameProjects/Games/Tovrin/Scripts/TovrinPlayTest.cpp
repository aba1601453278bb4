#include "Tovrin/Moves/GoodPlayer.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"
#include "Tovrin/Testing/DuelFixture.h"
#include "framework/view/ViewHelper.h"
#include "kit/net/HttpRequestException.h"
#include "setup/hand/VisibleObjects.h"
#include <ranges>

namespace Tovrin {

namespace {

using Setup::IsVisible;
using StandIns::SongQuiz::RivalSeat;
using StandIns::SongQuiz::UserSeat;
using DuelPhase = StandIns::SongQuiz::Duel::Phase;

// Short duels from the home and back to it, by taps alone.
class TovrinPlay : public DuelFixture {
protected:
    const StandIns::SongQuiz::Career& User() { return world.games.Get<StandIns::TovrinStandIn>().User(); }

    // Gives a screen the time to enter.
    void Tap(const std::string& key, double patience = 10) {
        hand.See(key, patience);
        hand.Wait(1.2);
        hand.Tap(key);
    }

    // Names one kind of question for each round, so that guide and ai make a duel of two rounds.
    // It stops where the sprite is to be chosen, and the first Move after it confirms that choice.
    void FindRival(const std::string& questions) {
        // A veteran's rival may back out.
        Say("tovrin set plays 1");
        Say("tovrin questions " + questions);
        Tap("Btn_Match");
        hand.See("MatchSuccess");
        hand.Wait(3);
        hand.Tap("ConfirmBtn");
        hand.See("SelectCharacterView");
    }

    void AwaitMove() {
        // GoodPlayer gives no move while there is nothing to confirm or answer, so this also waits
        // out reveals and the way between rounds.
        hand.WaitUntil([] { return GoodPlayer::NextMove().has_value(); }, "there is no move to make", 60);
    }

    // Confirms the sprite, or taps the right card.
    void Move() {
        AwaitMove();
        GoodPlayer::NextMove()->make(hand);
    }

    void AwaitPhase(DuelPhase phase) {
        // This is the server's phase. The screen may follow a little later, so callers wait on
        // before they look at the board or cut the network.
        hand.WaitUntil([&] { return Duel().CurrentPhase() == phase; }, "the duel does not get there", 60);
    }

    void CutNetwork(double seconds) {
        world.host.SetOnline(false);
        hand.Wait(seconds);
        world.host.SetOnline(true);
    }

    void ExpectServersTotalsOnBoard() {
        // The user sits on the left and the rival on the right. The texts are compared with the
        // server's totals at this moment, so call it when no score is on its way.
        auto top = ViewHelper::GetMediator<SongQuizMediator>()->View()->TopPanel;
        EXPECT_EQ(top->LeftPlayerInfoUi->ScoreText->GetText(), std::to_string(Duel().Scores()[UserSeat].total));
        EXPECT_EQ(top->RightPlayerInfoUi->ScoreText->GetText(), std::to_string(Duel().Scores()[RivalSeat].total));
    }

    void ReturnFromDetails() {
        hand.See("FightDetailsView");
        hand.Wait(2);
        // After the two seconds both totals must already stand there, hence no patience.
        for (auto seat : {UserSeat, RivalSeat}) hand.See(std::to_string(Duel().Scores()[seat].total), 0);
        hand.Tap("Btn_Return");
        hand.See("HomeView");
        ExpectNothingOfTheDuel();
    }

    void SkipToHome() {
        // The rank screen has a key of the same name, so this one is given with its screen.
        Tap("FightResultView/Btn_Skip", 60);
        hand.See("RankSettleView");
        hand.Tap("Btn_Skip");
        Tap("Btn_GoOn");
        ReturnFromDetails();
    }

    // Questions and reveals are the sounds that come from the server.
    void ExpectNothingOfTheDuel() {
        // A screen or sound that comes late has these seconds to show itself.
        hand.Wait(3);
        for (auto screen : {"MatchView", "SelectCharacterView", "PKView", "SongQuizView", "OptionView",
                            "MessageBoxView", "FightResultView", "RankSettleView", "FightDetailsView"})
            EXPECT_FALSE(IsVisible(screen)) << screen;
        EXPECT_THAT(world.host.voice.audio.Sources(), testing::Each(testing::Not(testing::StartsWith("http"))));
    }
};

} // namespace

// The first round passes on the server while the client is cut off. Only the second can be
// answered, so one right answer is booked, and the board must show the total of the missed round
// before that.
TEST_F(TovrinPlay, TheBoardCatchesUpWithADuelThatBeganWithoutTheNetwork) {
    Say("tovrin rival right");
    StartAsRegular();
    FindRival("guide ai");
    world.host.SetOnline(false);
    hand.WaitUntil([&] { return Duel().Scores().Round() == 2; }, "the duel does not go on", 90);
    world.host.SetOnline(true);
    // The client still stands at the choice of the sprite when the network returns, and has to
    // leave it by itself.
    hand.SeeGone("SelectCharacterView");
    AwaitMove();
    ExpectServersTotalsOnBoard();
    Move();
    SkipToHome();
    EXPECT_EQ(User().duels.at(0).rightAnswers, 1);
}

TEST_F(TovrinPlay, TheNetworkMayGoAfterAnAnswerOverTheRivalsLinesAndInTheLastReveal) {
    Say("tovrin rival right");
    StartAsRegular();
    FindRival("guide emoji ai");
    // The first move confirms the sprite, the second answers the first question. The cut then
    // falls just after the answer.
    Move();
    Move();
    hand.Wait(0.3);
    CutNetwork(3);

    AwaitMove();
    ExpectServersTotalsOnBoard();
    Move();
    // The second cut waits for the rival's answer and a moment more, so that it falls into what
    // the rival says.
    hand.WaitUntil([&] { return Duel().Scores()[RivalSeat].scored; }, "the rival does not answer", 20);
    hand.Wait(0.7);
    CutNetwork(3);

    AwaitMove();
    ExpectServersTotalsOnBoard();
    Move();
    AwaitPhase(DuelPhase::Reveal);
    hand.Wait(1);
    // No round follows this reveal in which the client could catch up, so the way to the result
    // has to open without one. All three answers must still be booked as right.
    CutNetwork(6);
    SkipToHome();
    EXPECT_EQ(User().duels.at(0).rightAnswers, 3);
}

TEST_F(TovrinPlay, WhoWasLateAndResyncedPlaysTheNextRound) {
    // The server never hears that the score has been shown, so that stays for a while.
    AllowError("CommitEventFinishCommand");
    world.server.Fail("/v3/api/tovrin/event/callback", {Kesto::Kit::Net::HttpErrno::Timeout, "late"}, -1);
    Say("tovrin rival right");
    StartAsRegular();
    FindRival("guide ai");
    // This only confirms the sprite. The first question is left to run out, which is why one right
    // answer is booked for two rounds.
    Move();
    hand.See("ScoreItem_oops", 60);
    CutNetwork(1.5);
    hand.SeeGone("MessageBoxView");
    hand.See("ScoreItem_oops");
    // After the cut the old round is still shown with its score, and must not offer its cards
    // again.
    EXPECT_FALSE(GoodPlayer::NextMove());

    AwaitMove();
    ExpectServersTotalsOnBoard();
    Move();
    hand.See("ScoreItem_good");
    SkipToHome();
    EXPECT_EQ(User().duels.at(0).rightAnswers, 1);
}

TEST_F(TovrinPlay, HookRobsHookWhoeverAnswersFirst) {
    for (auto words : {"rival sprite 8", "rival right", "luck always"}) Say(std::string("tovrin ") + words);
    Say("tovrin set points 500");
    StartAsRegular();
    FindRival("guide ai");
    Tap("CharacterItem_BZJ");
    Move();
    // In the first round the user answers before the rival, in the second after, so that both
    // orders are met with the same sprite on each side.
    for (bool isUserFirst : {true, false}) {
        SCOPED_TRACE(isUserFirst);
        AwaitMove();
        if (!isUserFirst) hand.WaitUntil([&] { return Duel().Scores()[RivalSeat].scored; }, "no rival's answer", 14);
        // Makes sure that the order meant for this round really holds before the user moves. A
        // rival who was too quick would otherwise test the same order twice.
        ASSERT_EQ(Duel().Scores()[RivalSeat].scored, !isUserFirst);
        Move();
        AwaitPhase(DuelPhase::Reveal);
        hand.Wait(2);
        ExpectServersTotalsOnBoard();
    }
    EXPECT_EQ(Requests("event/callback").size(), 4);
    // The network stays up throughout, so the client must follow both rounds without a call to
    // this address.
    EXPECT_TRUE(Requests("sync/play").empty());
    SkipToHome();
    EXPECT_EQ(User().duels.at(0).sprite, StandIns::SongQuiz::SpriteId::Hook);
}

TEST_F(TovrinPlay, ARivalWhoLeavesBeforeTheFirstRoundGivesTheTicketBack) {
    StartAsRegular();
    // Both passes confirm the sprite. The rival then leaves while the choice is still shown, or
    // once the next screen has come.
    for (auto screen : {"SelectCharacterView", "PKView"}) {
        SCOPED_TRACE(screen);
        FindRival("guide");
        Move();
        hand.See(screen, 15);
        Say("tovrin rival leaves");
        hand.See("VICTORY!");
        Tap("FightResultView/Btn_Skip");
        ReturnFromDetails();
        // A ticket that was not given back would show as 4/5, as it does for the user who leaves
        // in the next test.
        hand.See(":5/5");
    }
}

TEST_F(TovrinPlay, WhoLeavesIsBarredAndThenDuelsAfresh) {
    StartAsRegular();
    FindRival("guide ai");
    Move();
    Move();
    Tap("BackButton");
    Tap("ExitBtn");
    hand.Wait(3);
    Tap("Leave");
    hand.See("HomeView");
    ExpectNothingOfTheDuel();
    hand.See(":4/5");

    Tap("Btn_Match");
    Tap("Confirm");
    // This one request belongs to the first duel. The attempt while barred must not send another.
    EXPECT_EQ(Requests("match").size(), 1);
    hand.Wait(StandIns::SongQuiz::Career::BarSeconds);
    FindRival("emoji");
    Move();
    AwaitMove();
    ExpectServersTotalsOnBoard();
    // The first duel was left after a right answer, whose mark must not turn up on the new board.
    EXPECT_FALSE(IsVisible("ScoreItem_good"));
    Move();
    SkipToHome();
}

TEST_F(TovrinPlay, TheHostMayCloseItInEveryPhaseAndStartItInAnotherLanguage) {
    StartAsRegular();
    // Seven duels begin in this test, more than a full set of five tickets allows.
    Say("tovrin set tickets 9");
    // Each step leads on from the one before it, to the next point at which the host closes the
    // game.
    const std::vector<std::function<void()>> phases{
        [&] { hand.Wait(2); },
        [&] { Move(), hand.See("PKView", 15), hand.Wait(1); },
        [&] { AwaitMove(); },
        [&] { Move(), hand.See("ScoreItem_good"); },
        [&] { AwaitPhase(DuelPhase::Reveal), hand.Wait(1); },
        [&] { hand.See("FightResultView"); },
        [&] { hand.See("RankSettleView"), hand.Wait(1); },
    };
    for (size_t last = 0; last < phases.size(); ++last) {
        SCOPED_TRACE(last);
        FindRival("guide");
        // Takes one step more on each visit. With last at 2 it waits, confirms the sprite, waits
        // for a card to answer, and then the game is closed.
        for (auto& phase : phases | std::views::take(last + 1)) phase();
        Close();
        hand.Wait(3);
        // Unlike at the home, where other sounds may play, a closed game must have no source left
        // at all.
        EXPECT_THAT(world.host.voice.audio.Sources(), testing::IsEmpty());

        // Visits alternate between the two languages, so that each start meets another one than
        // the visit before.
        bool isChinese = last % 2 == 0;
        world.host.language.Set(isChinese ? StandIns::HostLanguage::Chinese : StandIns::HostLanguage::English);
        Say("tovrin set points 100");
        Say("tovrin set unlocks told");
        Start();
        hand.See(isChinese ? "任务" : "Tasks");
        ExpectNothingOfTheDuel();
    }
}

TEST_F(TovrinPlay, TheHomeFollowsTheRankOverItsEdges) {
    StartAsRegular();
    struct Edge {
        int points;
        bool wins;
        const char* rank;
    };
    // Each case sets the points, and a duel of one round decides which rank follows. A win from 12
    // 500 must give Golden Ear, a defeat from 12 600 Maestro Ⅰ.
    for (auto edge : {Edge{100, false, "Busker Ⅲ"}, Edge{1000, false, "Busker Ⅰ"}, Edge{12'500, true, "Golden Ear"},
                      Edge{12'600, false, "Maestro Ⅰ"}}) {
        SCOPED_TRACE(edge.points);
        Say(Format("tovrin set points {}", edge.points));
        Say("tovrin set unlocks told");
        Say("tovrin rival usual");
        Say(edge.wins ? "tovrin rival wrong" : "tovrin rival right");
        Say("tovrin luck never");
        FindRival("guide");
        Move();
        AwaitMove();
        // Move would take the right card, and a defeat needs the other one.
        hand.Tap(edge.wins ? "AnswerItemId_1" : "AnswerItemId_2");
        Tap("FightResultView/Btn_Skip", 60);
        hand.See("RankSettleView");
        hand.Tap("Btn_Skip");
        hand.See(edge.rank, 2);
        Tap("Btn_GoOn");
        ReturnFromDetails();
        // The rank was seen on the settling screen before. The home must now show the same one.
        hand.See(edge.rank);
    }
}

TEST_F(TovrinPlay, ANewSeasonIsToldBeforeTheUnlocksWhichCanBeSkipped) {
    for (auto words : {"set plays 1", "set points 450", "season next"}) Say(std::string("tovrin ") + words);
    Start();
    // First comes the rank reached with the 450 points, and after the key the one with which the
    // new season begins.
    hand.See("Busker Ⅱ");
    Tap("Btn_GoOn");
    hand.See("Busker Ⅲ");
    Tap("SeasonSettleView/Btn_Close");
    // The unlocks come one by one in this order. After four of them the rest is skipped, and the
    // home must still be usable.
    for (auto skill : {"Double Time", "Tacet", "Triplet", "Ground Bass"}) {
        hand.See(skill);
        Tap("Btn_Enter");
    }
    Tap("Btn_Skip");
    Tap("Btn_SkipTween");
    Tap("Panel/Btn_Close");
    for (auto item : {"80/202", "60/401"}) hand.See(item);
    Tap("Btn_Match");
    hand.See("MatchView");
}

} // namespace Tovrin
