/*
 * Plays fights against a simulated host and server, and checks the save pop-up along with the
 * settings, the settlement and the count after loading. `Say`, `Refuse` and `Inject` arrange what
 * the partner and the server will do, `hand` taps and waits, and the checks look at open
 * mediators, requests, toasts and the microphone. What is arranged for a request has to stand
 * before the tap that sends it. A pause is read from the time scale, which is 0 while it lasts and
 * 1 otherwise.
 */
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/GameSettingMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/OpenGameSettingPanelCommand.h"
#include "Zorvik/Scripts/Views/Fight/GameView/LoadSaveView/LoadSaveMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveCommands.h"
#include "Zorvik/Scripts/Views/LoadGameView/LoadGameMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementMediator.h"
#include "Zorvik/Testing/FightFixture.h"
#include "engine/tasks/Frame.h"
#include <gmock/gmock.h>

namespace Zorvik {

namespace {

class PopupSaveTest : public FightFixture {
protected:
    // The 0.6 s between sight and tap leave time for the way in to end.
    void TapWhenThere(const std::string& name) {
        hand.See(name);
        hand.Wait(0.6);
        hand.Tap(name);
    }
    void OpenSettings() { Run<OpenGameSettingPanelCommand>(FightScreens::Game(), true); }
    // Needs a fight with three saves left. It returns only when the pause has begun, so what
    // follows can rely on the invitation being open.
    void AskToSave() {
        OpenSettings();
        hand.See("Saves left: 3");
        TapWhenThere("Save and leave");
        TapWhenThere("Ask your partner");
        hand.WaitUntil([] { return frame.TimeScale() == 0; }, "the fight has not paused");
    }
    // The pop-up closing and the time running again are two events, so each is waited for.
    void WaitUntilItGoesOn() {
        WaitUntilClosed<PopupSaveMediator>();
        hand.WaitUntil([] { return frame.TimeScale() == 1; }, "the fight is still paused");
    }
    void WaitUntilHome() {
        hand.WaitUntil([] { return !Fight::Context() && !IsLoading(); }, "the fight is still there", 20);
        EXPECT_TRUE(IsOpen<ZorvHomeMediator>());
        EXPECT_FALSE(IsOpen<PopupSaveMediator>());
        EXPECT_EQ(frame.TimeScale(), 1);
    }
};

TEST_F(PopupSaveTest, ASaveIsRefusedWhileSingingAndTheSongGoesOn) {
    Say("zorvik deal sing");
    // A boss that outlives the first line.
    EnterFight("112");
    Say("zorvik partner refuses");
    PlayUntil(Phase::Singing);
    AskToSave();
    // Seconds are rounded up, so this stands for more than 13 and at most 14 s.
    hand.See("Waiting 14");
    WaitUntilItGoesOn();
    EXPECT_EQ(Toast(), "Your partner wants to keep playing");

    Say("message OSTREL_ZORVIK_CHALLENGE_FINISHED drop");
    Move();
    WaitForAdvice();
    ExpectServersState();
}

TEST_F(PopupSaveTest, AnInvitationIsTakenBackOnlyOnceThatIsConfirmed) {
    EnterFight();
    // The fight pauses, which tells that the server has heard.
    Say("lose zorvik/archive");
    AskToSave();
    // While the invitation waits, this key does not close the pop-up but asks for confirmation.
    hand.Tap("CloseKey");
    Say("lose archive/cancel");
    TapWhenThere("Confirm");
    WaitUntilItGoesOn();
    // Time for a repeated request or an error toast to turn up, if the lost reply were to cause
    // one.
    hand.Wait(2);
    EXPECT_EQ(Requests("archive/cancel").size(), 1);
    EXPECT_THAT(world.host.calls.Lines("showToast"), testing::IsEmpty());
}

TEST_F(PopupSaveTest, AnAcceptedSaveLeadsToTheSavedGames) {
    EnterFight();
    Say("zorvik partner saves");
    hand.See("Decline 14");
    // Must leave the question open, or there would be no "Agree" to tap below.
    world.host.PressBack();
    // With the reply lost, only the server's message can bring the news.
    Say("lose archive/agree");
    TapWhenThere("Agree");
    hand.See("Saved!");
    hand.Wait(1);
    EXPECT_EQ(Toast(), "");
    TapWhenThere("Take a look");
    WaitUntilHome();
    WaitFor<LoadGameMediator>();
}

TEST_F(PopupSaveTest, AReplyThatIsSlowerThanItsMessageLeavesTheNewsOpen) {
    EnterFight();
    Say("zorvik partner saves");
    TapWhenThere("Agree");
    // Stands in for the message that overtakes the reply to "Agree".
    FightManager::Ins()->ShowSaved();
    hand.Wait(0.45);
    // A reply that still counted would have begun the fade by now; full opacity shows that it was
    // dropped.
    EXPECT_EQ(ViewHelper::GetMediator<PopupSaveMediator>()->View()->Anim->canvasGroup->Alpha(), 1);

    // Nor do its keys die when it is shown while it fades.
    Run<ClosePopupSaveViewCommand>();
    // Comes during the fade. Show has to clear `_isLeaving`, or the close key would do nothing and
    // the fight would stay.
    FightManager::Ins()->ShowSaved();
    TapWhenThere("CloseKey");
    WaitUntilHome();
}

TEST_F(PopupSaveTest, LeavingAPartnerWhoIsOfflineEndsInTheSettlement) {
    EnterFight();
    TapWhenThere("Btn_Microphone");
    Say("zorvik partner away");
    hand.See("Partner offline");
    EXPECT_TRUE(world.host.voice.MicrophoneOn());
    // Late enough for the server's last message to come first, which is the case in which
    // QuitFight is overtaken.
    world.server.replies.Inject("/v3/api/zorvik/play", {.lateSeconds = 3}, 1);
    TapWhenThere("Btn1");
    hand.WaitUntil(
        [this] {
            // Checked at every turn of the wait, so that even a brief moment of being heard fails
            // the test.
            EXPECT_FALSE(world.host.voice.MicrophoneOn());
            return IsOpen<ZorvSettlementMediator>();
        },
        "the fight has not ended");
    EXPECT_EQ(Requests("play").size(), 1);
    EXPECT_FALSE(IsOpen<PopupSaveMediator>());
}

TEST_F(PopupSaveTest, TheNewsThatThePartnerHasLeftCountsItselfDown) {
    EnterFight();
    OpenSettings();
    Say("zorvik partner leaves");
    // No key is tapped from here on: the countdown alone has to lead to the settlement, and the
    // settings have to go with the fight.
    hand.See(Game::Text("122") + "(5)");
    hand.See(Game::Text("122") + "(2)");
    WaitFor<ZorvSettlementMediator>();
    EXPECT_FALSE(IsOpen<GameSettingMediator>());
}

TEST_F(PopupSaveTest, TheSettingsSwitchOptionsAndLeaveOnlyWhenAskedTwice) {
    EnterFight();
    Refuse("player/setting");
    OpenSettings();
    TapWhenThere("SoundToggle");
    // The refused request must not undo the switch.
    EXPECT_FALSE(Run<GetOptionCommand>(OptionType::Sound));
    hand.Tap("Save and leave");
    hand.See("Saves left: 3");
    // One tap shows how many saves are left, but does not yet open the pop-up.
    EXPECT_FALSE(IsOpen<PopupSaveMediator>());

    hand.Tap("ExitGameBtn");
    TapWhenThere("Keep playing");
    hand.Wait(1);
    // Whoever chooses to keep playing sends no request to leave.
    EXPECT_THAT(Requests("play"), testing::IsEmpty());

    OpenSettings();
    TapWhenThere("ExitGameBtn");
    TapWhenThere("LeftButton");
    WaitUntilHome();
    EXPECT_EQ(Requests("play").size(), 1);
}

TEST_F(PopupSaveTest, WhoLeavesTheFightIsNotHeardUnlessTheServerRefuses) {
    EnterFight();
    TapWhenThere("Btn_Microphone");
    hand.WaitUntil([this] { return world.host.voice.MicrophoneOn(); }, "nobody hears the player");
    // The refusal comes first, since it must leave the same fight running, with the microphone
    // back on, for the second round.
    for (bool isRefused : {true, false}) {
        if (isRefused) Refuse("play");
        world.server.replies.Inject("/v3/api/zorvik/play", {.lateSeconds = 5}, 1);
        OpenSettings();
        TapWhenThere("ExitGameBtn");
        TapWhenThere("LeftButton");
        // The reply is 5 s late: after 0.5 s it is still awaited, and after 6 s more it has come.
        hand.Wait(0.5);
        EXPECT_TRUE(IsLoading());
        EXPECT_FALSE(world.host.voice.MicrophoneOn());
        hand.Wait(6);
        EXPECT_EQ(world.host.voice.MicrophoneOn(), isRefused);
    }
}

TEST_F(PopupSaveTest, ALoadedFightIsCountedInUnlessThatIsCancelled) {
    EnterFight();
    auto count = [](CancellationToken token) {
        return ViewHelper::LoadSubView<LoadSaveMediator>(FightScreens::Game())->Show(token);
    };
    auto whole = count({});
    hand.Wait(2.5);
    EXPECT_EQ(ViewHelper::GetMediator<LoadSaveMediator>()->View()->Countdown->GetText(), "1");
    Await(whole);
    EXPECT_FALSE(IsOpen<LoadSaveMediator>());

    CancellationSource snapshot;
    auto broken = count(snapshot.Token());
    // The view has to be gone at once, without a wait in between, and whoever awaits the count
    // gets the cancellation as an exception.
    snapshot.Cancel();
    EXPECT_FALSE(IsOpen<LoadSaveMediator>());
    EXPECT_THROW(Await(broken), CancelledError);
}

} // namespace

} // namespace Zorvik
