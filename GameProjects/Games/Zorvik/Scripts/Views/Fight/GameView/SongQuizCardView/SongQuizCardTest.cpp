/*
 * Plays a fight up to a song quiz card and checks what its options show and which requests go out,
 * once when the question is the player's and once when it is the partner's. Chat commands set up
 * the card before the fight is entered, and the test then plays on to the question phase. Card()
 * and Option() look the view up afresh at each call, so no test holds on to an old one.
 */
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/OptionItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardMediator.h"
#include "Zorvik/Testing/FightFixture.h"

namespace Zorvik {

namespace {

class SongQuizCardTest : public FightFixture {
protected:
    void PlayToAQuestion(bool isFirst) {
        Say("zorvik deal songquiz");
        EnterFight("101", isFirst);
        PlayUntil(Phase::Question);
        WaitForTheCountdown();
    }
    // Before it, a tap does not count.
    void WaitForTheCountdown() {
        hand.WaitUntil([] { return Card()->TimerCount->ActiveAndEnabled(); }, "the question has not opened");
        hand.Wait(0.5);
    }
    static Ref<SongQuizCardView> Card() { return FightScreens::QuizCard()->View(); }
    static Ref<OptionItem> Option(int answerId) {
        // Answer ids start at 1 and follow the order of the children, so id 1 is index 0.
        return Card()->OptionList->GetAllInChildren<OptionItem>().at(answerId - 1);
    }
};

TEST_F(SongQuizCardTest, AnAnswerMayBeGivenAgainAfterAFailureAndIsThenMarked) {
    PlayToAQuestion(true);
    // Picks a different id within 1 to 4: 2 gives 3, and 4 wraps round to 1.
    int right = WaitForAdvice().answerId, wrong = right % 4 + 1;
    Refuse("songquiz/answer");
    hand.Tap(Option(right)->Owner());
    hand.Wait(1);

    hand.Tap(Option(wrong)->Owner());
    hand.See("Right answer");
    // One request was refused and the other carried the second choice.
    EXPECT_EQ(Requests("songquiz/answer").size(), 2);
    EXPECT_EQ(Option(right)->Bg->GetSprite(), Option(right)->Correct);
    EXPECT_EQ(Option(wrong)->Bg->GetSprite(), Option(wrong)->Error);

    hand.See("2/3");
    hand.SeeGone("Right answer", 0.1);
    WaitForTheCountdown();
    // The outcome does not wait for a late reply, and neither does the player.
    world.server.replies.Inject("/v3/api/zorvik/songquiz/answer", {.lateSeconds = 30}, 1);
    // The next question has its own right answer, so the advice is asked for again.
    hand.Tap(Option(WaitForAdvice().answerId)->Owner());
    hand.See("Note1/Passed");
    // While the reply is held back, the message noted by TurnCommand is what releases the overlay.
    EXPECT_FALSE(IsLoading());
    Close();
}

TEST_F(SongQuizCardTest, ThePartnersOptionsCanBeReadOnlyOnceTheAnswerIsOut) {
    Say("zorvik partner skill 1");
    PlayToAQuestion(false);
    // An assertion rather than an expectation, since the rest means nothing if the question is the
    // player's own.
    ASSERT_NE(Model()->CurrentChallengePlayerId, Game::UserId());
    EXPECT_EQ(Option(1)->Text_Content->GetText(), "*********");
    hand.Tap(Option(1)->Owner());
    hand.See(Option(1)->AnswerInfo().text, 15);
    EXPECT_TRUE(Requests("songquiz/answer").empty());
    Close();
}

} // namespace

} // namespace Zorvik
