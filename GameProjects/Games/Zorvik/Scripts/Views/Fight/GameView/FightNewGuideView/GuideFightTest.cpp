/*
 * Plays the new player's guide from the home screen to its end: the tests start it by its command,
 * tap through the steps with a scripted hand, and check what the fight, the server and the host
 * were told. The helpers build on one another: Reach waits for a step, TapAt acts on it,
 * PickAndPlay follows the script up to the challenge, and BeginToSing goes on into the take. Their
 * order has to match the order in which the guide shows its steps, as a step that does not come up
 * ends in a timeout.
 */
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/FightNewGuideMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/NewGuideCommands.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "engine/tasks/Frame.h"

namespace Zorvik {

namespace {

using testing::AllOf;
using testing::Contains;
using testing::HasSubstr;
using enum FightNewGuideStep;

struct GuideFightTest : ZorvikFixture {
    void SetUp() override {
        BootLauncher();
        PublishNoNotices();
        Start();
        WaitFor<ZorvHomeMediator>();
    }

    static Held<FightNewGuideMediator> Overlay() { return ViewHelper::GetMediator<FightNewGuideMediator>(); }
    // With its tip typed out, and what it points at in place.
    void Reach(FightNewGuideStep step, double seconds = 20) {
        // The overlay is looked up afresh at each poll, as it does not exist until the fight has
        // opened.
        hand.WaitUntil([&] { return Overlay() && Overlay()->IsAt(step); }, Format("no {}", step), seconds);
        // While the tip is being typed its mask lies over the step, so the first tap would only
        // complete the text. It is spent here, and the caller's tap then meets the step itself.
        if (Overlay()->View()->GuideTextTweenMask->Owner()->ActiveSelf()) {
            hand.Wait(0.1);
            hand.Tap("GuideTextTweenMask");
        }
        hand.Wait(0.5);
    }
    void TapAt(FightNewGuideStep step, const Setup::Place& place = "Btn_NexGuide") {
        Reach(step);
        hand.Tap(place);
    }
    // GuideFirstConfirmCardStep comes up twice, once to confirm the pick and once to confirm the
    // place on the table, so only the button's name tells the two apart.
    void PickAndPlay() {
        ASSERT_TRUE(Run<StartFightNewGuideCommand>());
        TapAt(GuideGameViewStep);
        TapAt(GuideFirstPickCardStep, "Offer2");
        TapAt(GuideFirstConfirmCardStep, "Btn_ConfirmSelect");
        hand.See("Your partner is picking");
        hand.See("Your turn!");
        // No time is allowed here: once the player's turn is announced, the partner's notice must
        // already have gone.
        hand.SeeGone("Your partner is picking", 0);
        TapAt(GuideFirstPlayCardStep, "Row2");
        TapAt(GuideFirstConfirmCardStep, "Btn_ConfirmReplace");
        TapAt(GuideFirstChallengeCardStep);
    }
    void BeginToSing() {
        PickAndPlay();
        TapAt(GuideFirstSelectSnippetStep, "Snippet1");
        hand.See("SubmitBtn");
        hand.Wait(1);
    }
    void SubmitAtOnce() {
        hand.Tap("SubmitBtn");
        Answer("LeftButton");
    }
    void Answer(const std::string& key) {
        WaitFor<PopupOptionsMediator>();
        hand.Wait(0.5);
        hand.Tap(key);
    }
    // Waits for both the fight's context and the loading overlay to go before it looks at
    // anything. Time must run at 1 again, and the end must have been reported once, with the given
    // status.
    void ExpectHome(const std::string& status, double seconds = 20) {
        hand.WaitUntil([] { return !ZorvikFightContext::Ins() && !IsLoading(); }, "the fight stays", seconds);
        hand.See("StartGameButton");
        EXPECT_FALSE(Overlay());
        EXPECT_EQ(frame.TimeScale(), 1);
        // This one has to be fatal, since the next line reads the first request.
        ASSERT_EQ(Requests("newbie/finish").size(), 1);
        EXPECT_EQ(Requests("newbie/finish")[0].Text("status"), status);
        EXPECT_TRUE(Requests("player/voice").empty()) << "the server does not know this fight";
    }
    auto Reports() { return world.host.calls.Lines("reportBusiness"); }
};

TEST_F(GuideFightTest, ATuneSungOnThePadFellsTheBossEvenWhenItIsNeverSubmitted) {
    BeginToSing();
    // The game loses the focus in the middle of the take and gets it back, and the pad must still
    // be there.
    world.host.SetFocus(false);
    hand.Wait(0.5);
    world.host.SetFocus(true);
    hand.Wait(0.5);
    ASSERT_TRUE(world.songPad.Current());
    // Sings the right step for each note until the song is over. The bound of 60 keeps a song that
    // never ends from hanging the test.
    for (int note = 0; note < 60 && !world.songPad.Current()->IsOver(); note++)
        world.songPad.Sing(world.songPad.Current()->RightStep());

    Reach(GuideChallengeSuccessStep, 40);
    // The guide holds the fight still while it shows the success, so the tip has to be typed in
    // real time.
    EXPECT_EQ(frame.TimeScale(), 0);
    hand.Tap("Btn_NexGuide");
    Reach(GuideBossHittedStep);
    EXPECT_LE(ZorvikFightModel::Ins()->BossData->CurrentHp(), 0);
    hand.Tap("Btn_NexGuide");
    ExpectHome("finished");
    EXPECT_THAT(Reports(), Contains(AllOf(HasSubstr("marrowbeckPve_teachEnd"), testing::Not(HasSubstr("stage")))));
    EXPECT_EQ(Game::Model<ZorvHomeModel>()->IsNewbie(), ZorvikDefines::EnumNewbieType::Finished);
}

TEST_F(GuideFightTest, AfterAFailedTakeTheCardGoesBackAndThePartnerWins) {
    // With 49 the guide goes to the failed step, while the test that says 50 reaches the success,
    // so the two mark both sides of the limit.
    Say("sing 49");
    BeginToSing();
    SubmitAtOnce();
    // The tap on the row must change nothing, which is why the same step is expected right after
    // it.
    TapAt(GuideChallengeFailedStep, "Row2");
    EXPECT_TRUE(Overlay()->IsAt(GuideChallengeFailedStep)) << "the centre cannot be played again";
    // Indices count from zero, so [1][1] is the second cell of the second row.
    EXPECT_EQ(ZorvikFightModel::Ins()->CardTable[1][1].CardId(), 5);
    hand.Tap("Btn_NexGuide");
    TapAt(GuideBossAttackStep);
    ExpectHome("finished", 70);
}

TEST_F(GuideFightTest, TheBackKeyAsksToSkipAndALostReportStillLeadsHome) {
    ASSERT_TRUE(Run<StartFightNewGuideCommand>());
    Reach(GuideGameViewStep);
    world.host.PressBack();
    Answer("RightButton");
    // The right button declines the skip. The popup must be gone before the skip key is tapped, or
    // the next answer could meet the old one.
    WaitUntilClosed<PopupOptionsMediator>();
    EXPECT_TRUE(Overlay()->IsAt(GuideGameViewStep));

    // The refusal is logged, yet the way home does not wait for the report's outcome.
    Refuse("newbie/finish");
    ExpectError("关闭新手引导异常");
    hand.Tap("Btn_SkipGuide");
    Answer("LeftButton");
    ExpectHome("skip");
    EXPECT_THAT(Reports(), Contains(AllOf(HasSubstr("marrowbeckPve_teachRun_click"), HasSubstr("null"))));
}

TEST_F(GuideFightTest, AnEndThatTheServerHasNotHeardOfIsToldAgainAndNoGuideIsOffered) {
    ASSERT_TRUE(Run<StartFightNewGuideCommand>());
    Reach(GuideGameViewStep);
    // Three failures and then a success make the four requests that are counted at the end.
    world.server.Fail("/v3/api/zorvik/newbie/finish", {504, "Busy"}, 3);
    hand.Tap("Btn_SkipGuide");
    Answer("LeftButton");
    hand.See("StartGameButton", 20);
    // The home already knows of the skip, as the model is set before the server is told.
    EXPECT_EQ(Game::Model<ZorvHomeModel>()->IsNewbie(), ZorvikDefines::EnumNewbieType::Skip);
    hand.WaitUntil([this] { return Requests("newbie/finish").size() == 4; }, "the server is not told again");
}

TEST_F(GuideFightTest, ASkipWhileTimeStandsStillLetsItRunAgain) {
    Say("sing 50");
    BeginToSing();
    SubmitAtOnce();
    // The success step stops the time, and ExpectHome finds it running at 1 only if closing the
    // guide restores it.
    TapAt(GuideChallengeSuccessStep, "Btn_SkipGuide");
    Answer("LeftButton");
    ExpectHome("skip");
}

TEST_F(GuideFightTest, ASkipInTheMiddleOfATakeClosesThePad) {
    BeginToSing();
    hand.Tap("Btn_SkipGuide");
    Answer("LeftButton");
    ExpectHome("skip");
    EXPECT_FALSE(world.songPad.Current());
}

TEST_F(GuideFightTest, AVoiceRoomThatRefusesLeavesTheHomeAndTheNextTryStarts) {
    world.host.voice.refusesInitialisation = true;
    AllowError("TRTC");
    EXPECT_FALSE(Run<StartFightNewGuideCommand>());
    EXPECT_EQ(Toast(), Game::Text(LanguageKey::VoiceRoomRefused));
    // A refused voice room must leave nothing behind, neither a fight nor a loading overlay, or
    // the second start below could not succeed.
    EXPECT_TRUE(IsOpen<ZorvHomeMediator>() && !ZorvikFightContext::Ins() && !IsLoading());

    world.host.voice.refusesInitialisation = false;
    ASSERT_TRUE(Run<StartFightNewGuideCommand>());
    Reach(GuideGameViewStep);
}

TEST_F(GuideFightTest, AStartThatFailsLeavesTheHomeAndAGameClosedInTheGuideStartsAgain) {
    world.host.common.allowsMicrophone = false;
    ExpectError("未获得麦克风权限");
    EXPECT_FALSE(Run<StartFightNewGuideCommand>());
    // The microphone is asked for first, so without it the guide's data is never requested.
    EXPECT_TRUE(Requests("newbie/guide/game/data").empty());

    world.host.common.allowsMicrophone = true;
    Refuse("newbie/guide/game/data");
    ExpectError("拉取新手引导配置异常");
    EXPECT_FALSE(Run<StartFightNewGuideCommand>());
    EXPECT_TRUE(IsOpen<ZorvHomeMediator>() && !ZorvikFightContext::Ins() && !IsLoading());

    PickAndPlay();
    hand.Wait(0.3);
    // The game is closed with the guide half played, and comes up at the home without a fight.
    Restart();
    hand.See("StartGameButton");
    EXPECT_FALSE(ZorvikFightContext::Ins());
}

} // namespace

} // namespace Zorvik
