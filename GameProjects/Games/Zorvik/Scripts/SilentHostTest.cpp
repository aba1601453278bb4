/*
 * Leaves chosen calls to the host unanswered and checks that the player is not locked out by them.
 * Each test first brings the game to the place in question, then silences one call by its name,
 * and only then does what makes the game send it. The order matters, because the way there may
 * need the same call answered.
 */
#include "setup/testing/SilentHost.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/NewGuideCommands.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "Zorvik/Testing/FightFixture.h"

namespace Zorvik {

namespace {

class SilentHostTest : public SilentHost<FightFixture> {
protected:
    void Win() {
        Say("zorvik set boss 1190");
        Say("zorvik deal sing");
        BeginFightAsMatched();
        PlayToTheSettlement();
        hand.Wait(3);
    }
    void ShowLevels() {
        StartAsVeteran();
        hand.See("StartGameButton");
        hand.Wait(1);
        hand.Tap("StartGameButton");
        hand.See("ChallengeModeButton");
        hand.Wait(2);
    }
};

TEST_F(SilentHostTest, ASnapshotThatNeverComesDoesNotEndTheFight) {
    AllowError("");
    EnterFight();
    WaitForAdvice();
    WaitUntilAtRest();
    // Whatever is asked within a second.
    Silence("request", StandIns::Deliveries::Always);
    // Sent under the silence, so the snapshot that this asks for is the one that gets no answer.
    FightManager::Ins()->Resync();
    hand.Wait(1);
    world.host.answers.ClearFaults();
    // The faults are cleared by now, so whatever the game asks from here on can be answered. The
    // test itself does nothing more to help it recover.
    hand.Wait(60);
    EXPECT_FALSE(IsLoading()) << "the fight goes on unseen";
}

TEST_F(SilentHostTest, AFollowThatIsNeverAnsweredDoesNotLockTheSettlement) {
    Win();
    Silence("followUser");
    hand.Tap("Follow");
    ExpectFreeScreen();
}

// The game follows the partner by itself.
TEST_F(SilentHostTest, AFollowThatIsNeverAnsweredDoesNotLockTheNewsThatTheFightIsSaved) {
    EnterFight();
    WaitForAdvice();
    Silence("followUser");
    Say("zorvik partner saves");
    hand.See("Agree");
    hand.Wait(1);
    hand.Tap("Agree");
    hand.See("Saved!");
    ExpectFreeScreen();
}

TEST_F(SilentHostTest, AShareThatIsSweptAwayCanBeBegunAgain) {
    Win();
    Silence("shareRecordImage");
    hand.Tap("ShareBtn");
    hand.Wait(20);
    // The count of two shows both that the first tap reached the host and that this one was not
    // swallowed by the share still unanswered.
    hand.Tap("ShareBtn");
    hand.Wait(3);
    EXPECT_EQ(world.host.calls.Count("shareRecordImage"), 2);
}

TEST_F(SilentHostTest, TheGuidesQuestionForTheMicrophoneDoesNotLockTheHome) {
    BootLauncher();
    PublishNoNotices();
    Start();
    WaitFor<ZorvHomeMediator>();
    hand.Wait(1);
    Silence("requestMicPermission");
    // Not awaited, since the command may hang on the silenced question.
    Forget(Game::Command<StartFightNewGuideCommand>()->Execute());
    hand.Wait(1);
    EXPECT_FALSE(IsLoading());
    ExpectFreeScreen();
}

TEST_F(SilentHostTest, ARoomThatIsNeverAnsweredForDoesNotLockTheLevels) {
    ShowLevels();
    Silence("request");
    hand.Tap("ChallengeModeButton");
    ExpectFreeScreen();
}

TEST_F(SilentHostTest, AQuestionForTheMicrophoneThatIsSweptAwayIsAskedAnewAndOpensOneRoom) {
    ShowLevels();
    Silence("requestMicPermission");
    hand.Tap("ChallengeModeButton");
    hand.Wait(20);
    hand.Tap("ChallengeModeButton");
    hand.See("MatchBtn");
    // The room is already open when the late answer to the first question arrives. A single match
    // request shows that this answer opens no second one.
    world.host.answers.ReleaseHeld();
    hand.Wait(3);
    EXPECT_EQ(Requests("match").size(), 1);
}

} // namespace

} // namespace Zorvik
