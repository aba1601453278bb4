/*
 * Plays the game against a host that leaves chosen requests unanswered, and checks that it goes on
 * and does not act twice. Each test silences one request by name, drives the screen, and looks at
 * what shows or what was counted. Two tests release the held answers late, to see that these add
 * nothing.
 */
#include "setup/testing/SilentHost.h"
#include "Tovrin/Scripts/FightContext/SyncGameProcessor.h"
#include "Tovrin/Scripts/GameBridge/BridgeCommands.h"
#include "Tovrin/Testing/DuelFixture.h"

namespace Tovrin {

namespace {

class SilentHostTest : public SilentHost<DuelFixture> {
protected:
    void ShowHome() {
        StartAsRegular();
        hand.See("HomeView");
        hand.Wait(1);
    }
};

TEST_F(SilentHostTest, ASnapshotThatNeverComesDoesNotEndTheDuel) {
    AllowError("");
    Begin("guide guide guide");
    Pick();
    Reach(EnumStateMachineType::FightAnswerQuestionsProgress);
    hand.Wait(1);
    auto sync = FightController::Instance()->SyncGameProcessor();
    Silence("request");
    sync->TryReSyncGameContinueConnect();
    hand.Wait(60);
    // No snapshot has come, yet the sync must have left its waiting state by itself.
    EXPECT_EQ(sync->syncGameType(), EnumSyncGameType::Synced);
    EXPECT_FALSE(IsLoading()) << "the duel goes on unseen";
    hand.Wait(120);
    EXPECT_FALSE(IsLoading()) << "and its end too";
}

TEST_F(SilentHostTest, AHomeWhoseNewsNeverComesIsNotDead) {
    AllowError("");
    ShowHome();
    Silence("request");
    world.host.Tell("refreshHomePage");
    ExpectFreeScreen();
}

TEST_F(SilentHostTest, AMedalIsAskedForAgain) {
    // Silenced before the home opens, so that the medal request made on the way goes unanswered.
    Silence("getSeasonLevelResource");
    ShowHome();
    hand.See("Busker Ⅲ");
}

TEST_F(SilentHostTest, AQuestionForTheMicrophoneThatIsSweptAwayIsAskedAnewAndLeadsToOneMatch) {
    ShowHome();
    Silence("requestMicPermission");
    hand.Tap("Btn_Match");
    hand.Wait(20);
    hand.Tap("Btn_Match");
    hand.See("MatchView");
    // The first tap's answer arrives only now, when the second tap has already led to the match
    // view.
    world.host.answers.ReleaseHeld();
    hand.Wait(3);
    EXPECT_EQ(Requests("match/check").size(), 1);
}

TEST_F(SilentHostTest, APanelGivesWayToTheNextAndAnswersOnce) {
    ShowHome();
    std::vector<std::string> chosen;
    auto open = [&] {
        Run<OpenEmotionPanelCommand>([&](std::string emote) { chosen.push_back(emote); });
        hand.WaitUntil([&] { return !world.host.screen.Pages().empty(); }, "no panel shows");
        ASSERT_TRUE(world.host.screen.PressRow(0));
        hand.Wait(1);
    };
    Silence("openEmotionPanel");
    open();
    world.host.answers.Inject("openEmotionPanel", {.repeats = 1}, 1);
    open();
    world.host.answers.ReleaseHeld();
    hand.Wait(1);
    // A row was pressed in both panels, but one choice alone may reach the callback.
    EXPECT_EQ(chosen.size(), 1);
}

} // namespace

} // namespace Tovrin
