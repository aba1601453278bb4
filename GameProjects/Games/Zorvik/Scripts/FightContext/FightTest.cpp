#include "Zorvik/Scripts/FightContext/Fight.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/ChallengeShowCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/RoundShowCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/SnapshotRefresh.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/TableShowCommands.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/TurnCommands.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveCommands.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementMediator.h"
#include "Zorvik/Testing/FightFixture.h"
#include "engine/core/Json.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"
#include "framework/mvs/BaseContext.h"
#include "standins/games/zorvik/ZorvikStandIn.h"
#include <cmath>
#include <gmock/gmock.h>

namespace Zorvik {

namespace {

// Adds to the fixture the disturbances that several tests share: lost messages, a look elsewhere,
// a pause, and a challenge that is lost.
class FightTest : public FightFixture {
protected:
    // The next such message never arrives.
    void Lose(const std::string& name) { Say("message OSTREL_ZORVIK_" + name + " drop"); }
    // Counts what was requested, not what was applied. Tests compare it with an earlier count,
    // because entering a fight may already have asked for some.
    size_t Snapshots() const { return Requests("sync/play").size(); }
    void WaitUntilPaused(bool isPaused, double seconds = 10) {
        hand.WaitUntil([&] { return FightManager::Ins()->IsPauseTime() == isPaused; }, "the pause has not changed",
                       seconds);
        // A pause has two sides that must agree: the manager's flag and the frame's time scale,
        // which is 0 in a pause and 1 outside it.
        EXPECT_EQ(frame.TimeScale(), isPaused ? 0 : 1);
    }
    void WaitUntilHome() {
        // The fight's context must be gone and the home open, both at once. Either alone is also
        // true for a moment while one replaces the other.
        hand.WaitUntil([] { return !Fight::Context() && IsOpen<ZorvHomeMediator>(); }, "the fight is still there", 30);
        EXPECT_FALSE(IsOpen<GameMediator>());
        EXPECT_EQ(frame.TimeScale(), 1);
    }
    // Losing and regaining the focus makes a running fight fetch a snapshot. The second at the end
    // leaves time for it to arrive and be applied.
    void Refocus() {
        world.host.SetFocus(false);
        hand.Wait(0.2);
        world.host.SetFocus(true);
        hand.Wait(1);
    }
    // The person's first line will be the last. Returns before the pick.
    void EnterShortFight() {
        Say("zorvik set boss 1190");
        Say("zorvik deal sing");
        EnterFight();
    }
    // Returns under the banner of a lost challenge, with more shows to come.
    void LoseAChallenge() {
        Say("zorvik deal sing");
        // Set before the fight begins, so the take that Move sings is scored 0 and the challenge
        // is lost.
        score = 0;
        EnterFight();
        PlayUntil(Phase::Singing);
        Move();
        // Makes sure that a show is running, for the callers want to interrupt one. ASSERT_TRUE
        // returns without a value, so the helper has to be void.
        ASSERT_TRUE(FightManager::Ins()->IsShowing());
    }
};

TEST_F(FightTest, AWholeFightFollowsTheServerWithoutASnapshot) {
    BeginFightAsMatched();
    while (true) {
        // Two ways out: the server has ended the fight, or the client is at rest and there is
        // something to do. Without the first the loop would wait for a move that no longer comes.
        hand.WaitUntil([&] { return !IsRunningOnServer() || (IsAtRest() && Advise(Server())); }, "no move", 180);
        if (!IsRunningOnServer()) break;
        // The states are compared in the phases of pick and turn, and the other phases are passed
        // over.
        if (Server().CurrentPhase() == Phase::Pick || Server().CurrentPhase() == Phase::Turn) ExpectServersState();
        Move();
    }
    PlayToTheSettlement();
    EXPECT_TRUE(FightMessageModel::Ins()->GameOverInfo()->IsSuccess());
    EXPECT_FALSE(IsMasked());
    EXPECT_FALSE(IsOpen<ZorvHomeMediator>());

    // A page of the host over the settlement must not close it.
    Refocus();
    // Zero covers the whole fight and the look elsewhere just before: no message was missed, and
    // the settlement asks for no snapshot.
    EXPECT_EQ(Snapshots(), 0);
    EXPECT_TRUE(IsOpen<ZorvSettlementMediator>());

    EXPECT_TRUE(Run<CloseZorvikFightCommand>(FightClose()));
    WaitUntilHome();
    // A fight that is over is closed without the request that quits a running one.
    EXPECT_THAT(Requests("play"), testing::IsEmpty());
}

class ChallengeTest : public FightTest, public testing::WithParamInterface<std::string> {};

// The first Move makes the pick. Each round of the loop then moves once and takes a snapshot, so
// the fight is interrupted after every step until the server counts damage, which marks the
// challenge as settled.
TEST_P(ChallengeTest, ASnapshotInEveryPhaseLeavesTheFightAsTheServerHasIt) {
    Say("zorvik deal " + GetParam());
    EnterFight("106");
    EXPECT_EQ(Game::Model<ZorvHomeModel>()->ReEnterFightRoomId, 0);
    Move();
    do {
        Move();
        size_t before = Snapshots();
        Refocus();
        // More, not exactly one more, because a look elsewhere may come on top of other reasons
        // for a snapshot.
        EXPECT_GT(Snapshots(), before);
    } while (Server().Rules().now.damage == 0);
    WaitUntilAtRest();
    ExpectServersState();
}

// The card's name becomes the end of the test's name, as in
// Cards/ChallengeTest.ASnapshotInEveryPhaseLeavesTheFightAsTheServerHasIt/sing. GoogleTest accepts
// letters, digits and underscores there, and no name twice.
INSTANTIATE_TEST_SUITE_P(Cards, ChallengeTest, testing::Values("sing", "challenge", "songquiz", "singer"),
                         [](auto& info) { return info.param; });

TEST_F(FightTest, PropsChangeHandAndTableAsOnTheServerShownOrNot) {
    BecomeVeteran();
    Say("zorvik deal sing 0");
    EnterFight("106");
    Move();
    for (auto prop : {ZorvikPropType::marrowbeckSwap, ZorvikPropType::hammer}) {
        WaitForAdvice();
        // The hammer needs a target and takes the middle card of the second row, read after the
        // swap has been played. The swap has no target and passes 0.
        int cardId = prop == ZorvikPropType::hammer ? Model()->CardTable[1][1].CardId() : 0;
        ASSERT_TRUE(Await(Fight::Command<UseTurnPropCommand>()->Execute(prop, cardId)));
        WaitUntilAtRest();
        // Checked twice: first as the prop's own show left the client, then as a snapshot builds
        // it anew. Both ways must lead to the server's state.
        ExpectServersState();
        Refocus();
        ExpectServersState();
    }
}

TEST_F(FightTest, AChallengeCardsUpdateLeadsFromItsTakeBackToTheCard) {
    Say("zorvik deal challenge");
    EnterFight();
    PlayUntil(Phase::Singing);
    auto update = Model()->GetEventInfo<IM_ChallengeCardUpdateEvent>(IMEventType::challengeCardUpdate);
    // The checks follow without a wait, so the process and both views must have changed inside the
    // call, before any animation has had time to run.
    Fight::Command<ChallengeCardUpdateShowCommand>()->Execute(update, Fight::Token());
    EXPECT_EQ(Model()->ChallengeProcess, ZorvikChallengeProcess::ProcessUpdate);
    EXPECT_TRUE(FightScreens::ChallengeCard()->Visible());
    EXPECT_FALSE(FightScreens::Singing()->Visible());
}

TEST_F(FightTest, AFallenTeamWaitsForItsReviveAndPlaysOn) {
    BecomeVeteran();
    Say("zorvik set team 1");
    Say("zorvik deal sing");
    Say("zorvik partner skill 0");
    // With a score of 0 and no help from the partner's skill the challenge is lost, which brings
    // the team down.
    score = 0;
    EnterFight();
    PlayUntil(Phase::Down);
    EXPECT_TRUE(IsOpen<WaitReviveMediator>());
    Refocus();
    // CloseAllDialog removes the revive panel, so a sync that goes through it has to open the
    // panel again while the team is still down.
    EXPECT_TRUE(IsOpen<WaitReviveMediator>());

    Follow({Advice::Revive});
    WaitUntilAtRest();
    EXPECT_FALSE(IsOpen<WaitReviveMediator>());
    ExpectServersState();
}

TEST_F(FightTest, ALostMessageIsMadeUpForAtTheNextOneOrAfterItsDeadline) {
    Say("zorvik deal sing");
    EnterFight();
    size_t before = Snapshots();
    // The pick itself reaches the server, and its answer is dropped. The next message shows the
    // gap, and one snapshot closes it.
    Lose("PICKED_CARD");
    Move();
    EXPECT_EQ(WaitForAdvice().deed, Advice::Play);
    EXPECT_EQ(Snapshots(), before + 1);
    ExpectServersState();

    // No message follows this one for half a minute.
    Move();
    Lose("START_SING");
    Move();
    EXPECT_EQ(WaitForAdvice().deed, Advice::Sing);
    // Exactly one snapshot for each loss: before + 1 after the lost pick, before + 2 after the
    // lost start. More would mean that a gap is filled twice.
    EXPECT_EQ(Snapshots(), before + 2);
    EXPECT_EQ(Model()->ChallengeProcess, ZorvikChallengeProcess::Singing);
}

TEST_F(FightTest, AFightWhoseFirstMessageIsLostStartsFromASnapshot) {
    // Ordered before the fight begins, because the message is sent as soon as it does.
    Lose("GAME_START");
    BeginFightAsMatched();
    EXPECT_EQ(WaitForAdvice().deed, Advice::Pick);
    ExpectServersState();
    EXPECT_FALSE(IsOpen<ZorvHomeMediator>());
}

TEST_F(FightTest, AShowThatALookElsewhereCutsShortIsReportedOnce) {
    // Counts the requests that tell the server a show is over.
    auto reports = [&] { return Requests("event/callback").size(); };
    Say("zorvik deal sing");
    Say("zorvik partner skill 0");
    score = 0;
    BeginFightAsMatched();
    // Game() is empty until the screen is loaded, so both conditions are needed to catch the
    // entrance while it is running.
    hand.WaitUntil([] { return FightScreens::Game() && FightManager::Ins()->IsShowing(); }, "no entrance");
    Refocus();
    EXPECT_EQ(reports(), 1);

    PlayUntil([&] { return Server().CurrentPhase() == Phase::Aftermath && FightManager::Ins()->IsShowing(); });
    Refocus();
    EXPECT_EQ(reports(), 2);
    Refocus();
    // The first two looks elsewhere each cut a show short and give one report. The third finds
    // that show already reported, so the count stays at 2.
    EXPECT_EQ(reports(), 2);
}

TEST_F(FightTest, AShowIsReportedUntilTheServerHasHeardOfItAndThenNoMore) {
    EnterFight();
    auto heard = [&] { return Requests("event/callback").size(); };
    size_t before = heard();
    // The fault holds for a single request, which is cut before any of the answer arrives.
    world.server.http.Inject("/v3/api/zorvik/event/callback", {.cutAfter = 0}, 1);
    for (int snapshots = 0; snapshots < 2; ++snapshots) FightMessageModel::Ins()->ReportShown("shown");
    hand.Wait(5);
    // Two requests: the one that was cut and the one that came through. The same show is reported
    // twice above, and five seconds leave room for a third request, which must not come.
    EXPECT_EQ(heard(), before + 2);
}

TEST_F(FightTest, AGameOverThatIsLateStillLeadsToTheSettlement) {
    EnterShortFight();
    // The message does arrive, ten seconds late, so the client has to wait for it rather than give
    // the fight up.
    world.server.rooms.deliveries.Inject("OSTREL_ZORVIK_GAME_OVER", {.lateSeconds = 10});
    PlayToTheSettlement();
    EXPECT_FALSE(IsMasked() || IsLoading());
}

TEST_F(FightTest, AGameOverAfterALostMessageStillLeadsToTheSettlement) {
    EnterShortFight();
    PlayUntil(Phase::Singing);
    Lose("CHALLENGE_FINISHED");
    Move();
    // Both the lost result and the end have to be worked through, hence the long limit.
    hand.WaitUntil(IsOpen<ZorvSettlementMediator>, "no settlement follows", 40);
    EXPECT_FALSE(IsMasked());
}

TEST_F(FightTest, WhatIsOpenWhenThePlayEndsGoesBeforeTheSettlement) {
    EnterShortFight();
    PlayUntil(Phase::Singing);
    // Opened in the middle of singing without a reason to pause, so time runs on and the fight can
    // end beneath the popup.
    Game::Command<OpenPopupSaveViewCommand>()->Execute(PopupSaveMediator::EType::InviteSave, FightScreens::Game(),
                                                       EPauseReason::none, 0);
    PlayToTheSettlement();
    EXPECT_FALSE(IsOpen<PopupSaveMediator>());
}

TEST_F(FightTest, AFightWhoseLastMessageIsLostIsClosed) {
    EnterShortFight();
    Lose("GAME_OVER");
    // The server has ended the fight, but the client has not been told. It has to find out by
    // itself, and goes home without a settlement.
    PlayUntil([&] { return !IsRunningOnServer(); });
    WaitUntilHome();
}

TEST_F(FightTest, APauseStopsTimeAndLostMessagesAreNoticedAfterIt) {
    EnterFight();
    Say("zorvik partner away");
    WaitUntilPaused(true);
    EXPECT_TRUE(IsOpen<PopupSaveMediator>());
    Refocus();
    // A snapshot during the pause must not set time going again.
    WaitUntilPaused(true);

    Say("zorvik partner back");
    WaitUntilPaused(false);
    WaitUntilClosed<PopupSaveMediator>();
    // Dropped after the pause has ended, to show that the watch for missing messages has resumed
    // together with time.
    Lose("PICKED_CARD");
    Move();
    WaitForAdvice();
    ExpectServersState();
}

TEST_F(FightTest, APauseWhoseEndIsLostEndsAllTheSameThoughASnapshotFails) {
    EnterFight();
    Say("zorvik partner saves");
    WaitUntilPaused(true);
    Lose("CONTINUE");
    // Refuse turns down one request, so neither the message nor the first snapshot can end the
    // pause. A further attempt has to, within 25 seconds.
    Refuse("sync/play");
    WaitUntilPaused(false, 25);
    WaitUntilAtRest();
    ExpectServersState();
}

TEST_F(FightTest, AShortNetworkCutIsMadeUpFor) {
    EnterFight();
    Move();
    world.host.SetOnline(false);
    hand.See(CommonLanguages::Get("12022"));
    hand.Wait(8);
    world.host.SetOnline(true);
    // The notice must go by itself once the network is back, without a tap.
    hand.SeeGone(CommonLanguages::Get("12022"));
    WaitForAdvice();
    ExpectServersState();
    EXPECT_EQ(frame.TimeScale(), 1);
}

TEST_F(FightTest, AfterALongNetworkCutTheFightIsLeftButNotRunAwayFrom) {
    EnterFight();
    // The shop's products are fetched beside the entrance.
    hand.Wait(1);
    world.host.SetOnline(false);
    hand.See(CommonLanguages::Get("12021"), 70);
    world.host.SetOnline(true);
    hand.Wait(3);
    // Being online again is not enough: time stands still until the player confirms the notice.
    EXPECT_EQ(frame.TimeScale(), 0);
    // Leaving after a lost connection must not be sent to the server as a quit, or it would count
    // as running away.
    EXPECT_THAT(Requests("play"), testing::IsEmpty());
    hand.Tap(CommonLanguages::Get("10018"));
    WaitUntilHome();
}

TEST_F(FightTest, ASnapshotThatCannotBeAppliedIsNotAskedForWithoutEnd) {
    EnterFight();
    // Every snapshot from now on names a start of singing whose content is empty, so each can be
    // fetched but none can be applied.
    world.server.On("GET", "/v3/api/zorvik/sync/play", [](const StandIns::ApiRequest&) {
        return Json(
            Json::Object{{"maxMsgSeq", 9}, {"latestIm", R"({"action":"OSTREL_ZORVIK_START_SING","content":{}})"}});
    });
    // The fixture fails on logged errors, so one that is part of the test has to be announced
    // first.
    ExpectError("optional");
    size_t before = Snapshots();
    Refocus();
    hand.See(CommonLanguages::Get("12021"));
    // Five attempts in all, then the client stops asking and shows the notice.
    EXPECT_EQ(Snapshots(), before + 5);
}

TEST_F(FightTest, APropOfAStrangerMakesNoSnapshotUnusable) {
    EnterFight();
    // The user 77 is neither of the two players. The event is itself JSON text inside the message,
    // and is therefore written as a string.
    IM_PropUsedInfo used{.baseInfo = Model()->BaseInfo,
                         .events = {R"({"event":"swapCardUsed","newCard":{"cardId":99,"cardType":1}})"},
                         .userId = 77};
    GameSyncResponse snapshot;
    snapshot.latestIm =
        Json(Json::Object{{"action", "OSTREL_ZORVIK_PROP_USED"}, {"content", Json::From(used)}}).Write();
    ExpectError("77");
    // Applied directly, without a request. The stranger's prop is logged and passed over, and the
    // rest of the snapshot is still used.
    EXPECT_NO_THROW(SnapshotRefresh(snapshot, Fight::Token()).RefreshViewByIMMsg());
}

TEST_F(FightTest, AGameOverAmongFramesThatAreSkippedIsStillShown) {
    EnterFight();
    // Four frames at once, as after a stall.
    IM_GameOverInfo over{
        .baseInfo = Model()->BaseInfo, .reason = EGameOverReason::normal, .grade = "S", .result = "success"};
    // The room is taken while the fight still runs on the server. Abandon then silences that
    // fight, so the four frames below are all that arrives.
    StandIns::Room room = Server().pairing.room;
    world.games.Get<StandIns::ZorvikStandIn>().fights.Abandon();
    for (int i = 0; i < 3; ++i)
        world.server.rooms.SendOrdered(room, "OSTREL_ZORVIK_PICKED_CARD", Json::From(IM_PickedCardInfo{over.baseInfo}));
    world.server.rooms.SendOrdered(room, "OSTREL_ZORVIK_GAME_OVER", Json::From(over));
    size_t before = Snapshots();
    WaitFor<ZorvSettlementMediator>();
    // The frames carry the model's own BaseInfo and thus no newer number. They are no gap, and
    // must not lead to a snapshot.
    EXPECT_EQ(Snapshots(), before);
    EXPECT_FALSE(IsMasked());
}

TEST_F(FightTest, AGameOverThatOvertakesASnapshotsRefusalIsStillShown) {
    EnterFight();
    world.server.On("GET", "/v3/api/zorvik/sync/play", [](const StandIns::ApiRequest&) -> Json {
        throw StandIns::ApiError{HttpErrorCode::GameIsOver, "Over"};
    });
    IM_GameOverInfo over{
        .baseInfo = Model()->BaseInfo, .reason = EGameOverReason::normal, .grade = "S", .result = "success"};
    // One above the model's number makes this the next message in order: with the model at 12 it
    // is 13.
    ++over.baseInfo.msgSeq;
    world.games.Get<StandIns::ZorvikStandIn>().fights.Abandon();
    // The second wish for a snapshot breaks off the first showing of the end.
    FightManager::Ins()->Resync();
    // The game over has to come while a request is under way, so the test waits until one is.
    hand.WaitUntil([] { return Model()->IsOnSnapshot; }, "no snapshot is being fetched");
    FightManager::Ins()->Resync();
    FightMessageModel::Ins()->NoteGameOver(over);
    WaitFor<ZorvSettlementMediator>();
    EXPECT_FALSE(IsOpen<PopupSaveMediator>());
}

TEST_F(FightTest, APartnerWhoLeavesEndsTheTakeThatIsBeingSung) {
    Say("zorvik deal sing");
    EnterFight();
    PlayUntil(Phase::Singing);
    // Shows that scoring was on before the partner leaves. Without it the check below would also
    // pass if no take had begun.
    ASSERT_TRUE(world.host.voice.listening.Scored());
    Say("zorvik partner leaves");
    hand.See(Game::Text("223"));
    // No wait after the text has appeared: by then the take must have ended and the challenge be
    // hidden.
    EXPECT_FALSE(world.host.voice.listening.Scored());
    EXPECT_FALSE(FightScreens::Challenge()->Visible());
    hand.WaitUntil(IsOpen<ZorvSettlementMediator>, "no settlement follows", 20);
    EXPECT_FALSE(IsMasked());
}

TEST_F(FightTest, NoShowGoesOnAfterTheGameIsClosed) {
    LoseAChallenge();
    // Nothing is checked here by hand. A show that went on would touch what is gone, and the
    // fixture fails on the error that is logged.
    Close();
}

// The fixture quits, and fails on any error that is logged.
TEST_F(FightTest, NoShowGoesOnAfterTheApplicationQuits) { LoseAChallenge(); }

TEST_F(FightTest, ShowsThatSnapshotsCutShortLeaveNothingBehind) {
    Say("zorvik deal challenge");
    EnterFight("106");
    double cutAt = 0;
    for (int cuts = 0; cuts < 14 && IsRunningOnServer(); ++cuts) {
        PlayUntil([&] { return !IsRunningOnServer() || FightManager::Ins()->IsShowing(); });
        // Moves the cut through the shows: 1.7, 3.4, 5.1, then 6.8 - 6.1 = 0.7, 2.4 and so on. The
        // shows are broken off early, in the middle and late.
        hand.Wait(cutAt = std::fmod(cutAt + 1.7, 6.1));
        FightManager::Ins()->Resync();
        hand.Wait(0.5);
        // A client that is not at rest, or a fight that has ended, has nothing to compare yet. The
        // round still counts as one of the 14.
        if (!IsRunningOnServer() || !IsAtRest()) continue;
        if (Server().CurrentPhase() == Phase::Pick || Server().CurrentPhase() == Phase::Turn) ExpectServersState();
    }
}

TEST_F(FightTest, AnEventIsInTheModelWholeThoughItsShowIsBrokenOff) {
    EnterFight("108");
    PlayUntil(Phase::Turn);
    auto model = Model();
    // Starts a show with a token of its own, lets it run for a while and cancels it. It must be
    // unfinished before and cancelled straight after, otherwise the time was too long and nothing
    // was broken off.
    auto breakOff = [this](double seconds, auto begin) {
        FightScreens::Table()->RefreshView(true);
        CancellationSource source;
        auto show = begin(source.Token());
        hand.Wait(seconds);
        EXPECT_FALSE(show.Finished());
        source.Cancel();
        EXPECT_EQ(show.Status(), TaskStatus::Cancelled);
    };
    auto idsOfFirstRow = [&] {
        std::vector<int> ids;
        for (auto& cell : model->CardTable[0]) ids.push_back(cell.CardId());
        return ids;
    };

    using enum ZorvikCardType;
    // Known ids in every cell, so the checks can name the cards that must follow.
    model->CoverCardTable({{{901, sing}, {902, sing}, {903, sing}},
                           {{911, singer}, {912, challenge}, {913, songquiz}},
                           {{921, songquiz}, {922, singer}, {923, challenge}}});
    auto wave = std::make_shared<IM_CardEraseEvent>();
    wave->newCards = {{904, sing}, {905, singer}, {906, sing}};
    wave->bossDeductHp = 120;
    wave->bossStageId = model->BossData->StageConfigData().BossStageID;
    // Worked out before the show, because the show changes the total.
    int64_t damage = model->BossData->TotalDeductedHp + wave->bossDeductHp;
    breakOff(0.8, [&](auto token) { return Fight::Command<CardEraseShowCommand>(token)->Execute(wave, true); });
    EXPECT_EQ(model->BossData->TotalDeductedHp, damage);
    // The damage is kept in two places, and both must have it although the show was cancelled.
    EXPECT_EQ(model->BaseInfo.boss.deductedHpTotal, damage);
    EXPECT_THAT(idsOfFirstRow(), testing::ElementsAre(904, 905, 906));

    auto blow = std::make_shared<IM_EraserUsedEvent>();
    blow->erasedCardIds = {905};
    blow->newCards = {{907, challenge}};
    breakOff(0.3, [&](auto token) {
        return Fight::Command<EraserUsedShowCommand>(token)->Execute(blow, Game::UserId(),
                                                                     {.type = ZorvikPropType::hammer});
    });
    // The new card takes the cell of the erased one: 905 in the middle becomes 907, and its
    // neighbours stay.
    EXPECT_THAT(idsOfFirstRow(), testing::ElementsAre(904, 907, 906));

    auto roundOver = std::make_shared<IM_RoundOverEvent>();
    roundOver->playerDeductedHp = 50;
    int hp = model->PlayerHp - roundOver->playerDeductedHp;
    breakOff(0.3, [&](auto token) { return Fight::Command<RoundOverShowCommand>(token)->Execute(roundOver); });
    EXPECT_EQ(model->PlayerHp, hp);
    // Both players' cards of the round must be gone, not just one of them.
    EXPECT_FALSE(model->FirstPlayerInfo->CurrentCard || model->SecondPlayerInfo->CurrentCard);
}

TEST_F(FightTest, ARefusedQuitKeepsTheFightAndMayBeTriedAgain) {
    EnterFight();
    Refuse("play");
    ExpectError("request delete play failed");
    // The refusal comes back as false and the fight goes on, which the Move below proves. The
    // second quit is not refused.
    EXPECT_FALSE(Run<CloseZorvikFightCommand>(FightClose{EDeletePlayReason::runaway}));
    Move();
    EXPECT_TRUE(Run<CloseZorvikFightCommand>(FightClose{EDeletePlayReason::runaway}));
    WaitUntilHome();
    EXPECT_FALSE(IsRunningOnServer());
}

TEST_F(FightTest, ClosingTheGameInAPauseLeavesNothingAndTheFightIsEnteredAgain) {
    EnterFight();
    Say("zorvik partner saves");
    WaitUntilPaused(true);
    // A weak pointer, for a shared one would itself keep the context alive and spoil the check
    // below.
    std::weak_ptr<BaseContext> fight = Fight::Context();
    Close();
    EXPECT_EQ(frame.TimeScale(), 1);
    hand.Wait(0.2);
    // Expired means that no show, popup or subscription still holds the closed fight.
    EXPECT_TRUE(fight.expired());

    BeginStart();
    WaitForReEntry();
    WaitForAdvice();
    ExpectServersState();
}

} // namespace

} // namespace Zorvik
