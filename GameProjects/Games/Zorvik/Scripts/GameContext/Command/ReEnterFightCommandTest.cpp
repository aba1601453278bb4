#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/Service/FightResponses.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Service/GameBridgeService.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "standins/games/zorvik/ZorvikStandIn.h"
#include "standins/games/zorvik/fight/Fight.h"

namespace Zorvik {

namespace {

// What the game hands to the host's "initialize". A test keeps the proxy and calls the game
// through it, as the host would.
struct Listener {
    static constexpr auto Interface = "com.zv.libostrel.callback.IAppToOstrelZorvik";
    std::shared_ptr<HostProxy> proxy;
};

class FightReEntry : public ZorvikFixture {
protected:
    static constexpr auto SyncPath = "/v3/api/zorvik/sync/play";

    // Comes back while the start is still under way, for tests that step in early. StartIntoAFight
    // goes on until the loading view has gone.
    void BeginStartIntoAFight() {
        BecomeVeteran();
        Say("zorvik duel 101");
        BeginStart();
    }
    void StartIntoAFight() {
        BeginStartIntoAFight();
        WaitUntilRunning();
        hand.SeeGone("InitLoadingView");
    }
    static int PendingRoom() { return Game::Model<ZorvHomeModel>()->ReEnterFightRoomId; }
    // Needs both conditions: the fight's context is there before the snapshot has come, and the
    // room id is also 0 after giving up.
    void WaitForTheFight() {
        hand.WaitUntil([] { return ZorvikContext::IsInFight() && PendingRoom() == 0; }, "the fight is not back");
    }
    void Answer(const char* key) {
        hand.See(Game::Text("198"));
        hand.Wait(0.5);
        hand.Tap(CommonLanguages::Get(key));
    }
    void HearThatItIsOver(int roomId) {
        world.server.Fail(SyncPath, {HttpErrorCode::GameIsOver, "Over"}, 1);
        auto request = Game::Command<GetSyncGameCommand>()->Execute(roomId);
        // The error's own command takes the refusal, so the request ends as cancelled and not with
        // a failure.
        hand.WaitUntil([&] { return request.Status() == TaskStatus::Cancelled; }, "the error was not taken");
    }
};

TEST_F(FightReEntry, AFailedStepIsRepeatedAndTheFightEndsWithTheGame) {
    Refuse("sync/play");
    StartIntoAFight();
    Answer(ELanguageKey::Retry);
    WaitForTheFight();
    EXPECT_GT(Fight::Model<ZorvikFightModel>()->RoomId(), 0);
    hand.WaitUntil([] { return !IsLoading(); }, "the overlay is up");
    // The expected music is worked out from the boss of this fight, so the test does not depend on
    // which one it is.
    auto boss = Fight::Model<ZorvikFightModel>()->BossData->ConfigData();
    auto music = BossAudioName(boss.BossMusic, EBossAudioType::bgm);
    hand.WaitUntil([&] { return bool(Sound(music)); }, "the boss's music does not play");
    Close();
    EXPECT_FALSE(ZorvikContext::IsInFight());
}

TEST_F(FightReEntry, GivingUpForgetsTheRoom) {
    Refuse("sync/play");
    StartIntoAFight();
    Answer(ELanguageKey::Quit);
    hand.WaitUntil([] { return PendingRoom() == 0 && !IsLoading(); }, "the room is still remembered");
    EXPECT_FALSE(ZorvikContext::IsInFight());
}

TEST_F(FightReEntry, AFightThatIsSavedOrOverIsOnlyToldOf) {
    // The two codes take different ways to the same message: FetchRoom tells of the saved fight
    // itself, while GameIsOverCommand tells of the finished one, as it finds a remembered room and
    // no fight.
    for (int code : {HttpErrorCode::GameIsSave, HttpErrorCode::GameIsOver}) {
        world.server.Fail(SyncPath, {code, "Gone"}, 1);
        StartAsVeteran(R"({"roomId": 12})");
        WaitFor<PopupSaveMediator>();
        hand.WaitUntil([] { return PendingRoom() == 0 && !IsLoading(); }, "the room is still remembered");
        EXPECT_FALSE(ZorvikContext::IsInFight());
        Close();
    }
}

TEST_F(FightReEntry, TheServerEndsThisFightButNotAnOlderOne) {
    StartIntoAFight();
    WaitForTheFight();
    int roomId = Fight::Model<ZorvikFightModel>()->RoomId();
    // The next higher id is a room that differs from the running one, so the error is dropped as
    // stale.
    HearThatItIsOver(roomId + 1);
    hand.Wait(0.5);
    EXPECT_FALSE(IsOpen<PopupSaveMediator>());

    HearThatItIsOver(roomId);
    // The result may still be on its way for ten seconds.
    hand.WaitUntil([] { return IsOpen<PopupSaveMediator>(); }, "nobody tells of the end", 15);
    EXPECT_FALSE(ZorvikContext::IsInFight());
    EXPECT_TRUE(IsOpen<ZorvHomeMediator>());
}

TEST_F(FightReEntry, AnInvitationThatComesWithTheHomeIsNotKeptWaitingByTheFight) {
    std::shared_ptr<HostProxy> listener;
    world.host.registry.Objects(GameBridgeService::AndroidClassName).Add("initialize", [&](Listener given) {
        listener = given.proxy;
    });
    BeginStartIntoAFight();
    hand.WaitUntil([] { return IsOpen<ZorvHomeMediator>() && Game::Model<ZorvHomeModel>()->RequestCount() > 0; },
                   "the home does not come", 20);
    hand.Wait(0.02);
    // The invitation comes shortly after the home, while the way back is still open. The view must
    // show without waiting for the fight.
    listener->Invoke("inviteToGame", {std::string("{}")});
    WaitFor<SelectGameModeMediator>();
    hand.SeeGone("InitLoadingView");
}

TEST_F(FightReEntry, AFightWhoseSnapshotDoesNotComeHoldsTheHomeBackForAWhileOnly) {
    BeginStartIntoAFight();
    hand.WaitUntil([] { return ZorvikContext::IsInFight(); }, "the fight is not entered", 20);
    // Refused from here until the 0 below, so the fight is entered but gets no snapshot. The
    // loading view must go all the same, and the room must stay remembered, so that the fight can
    // still take over.
    Refuse("sync/play", -1);
    hand.SeeGone("InitLoadingView", 20);
    EXPECT_GT(PendingRoom(), 0);
    Refuse("sync/play", 0);
    WaitForTheFight();
}

TEST_F(FightReEntry, TheHostCannotOpenTheLobbyOverAFight) {
    std::shared_ptr<HostProxy> listener;
    world.host.registry.Objects(GameBridgeService::AndroidClassName).Add("initialize", [&](Listener given) {
        listener = given.proxy;
    });
    StartIntoAFight();
    // Looked at as soon as the loading view has gone, before any further wait: the player must not
    // get to the home in between.
    EXPECT_TRUE(ZorvikContext::IsInFight()) << "the home was seen first";
    WaitForTheFight();
    // Each of these three calls would lead into the lobby. During a fight none may open the view
    // or send a join request; the player gets a toast instead.
    listener->Invoke("startMatch");
    listener->Invoke("inviteToGame", {std::string("{}")});
    listener->Invoke("acceptInvite", {std::string("m1")});
    hand.Wait(0.5);
    EXPECT_EQ(Toast(), Game::Text("330"));
    EXPECT_FALSE(IsOpen<SelectGameModeMediator>());
    EXPECT_TRUE(Requests("match/join").empty());
}

} // namespace

TEST_F(FightReEntry, OnlyTheJoinThatFailedIsRepeatedAndGivingUpLeavesTheGroup) {
    // Both joins are refused at first. Lifting only the first refusal lets the retry join the
    // group and then fail at the voice room, which brings up the second question.
    world.host.messages.refuses = world.host.voice.refusesToConnect = true;
    StartIntoAFight();
    hand.See(Game::Text("198"));
    world.host.messages.refuses = false;
    Answer(ELanguageKey::Retry);
    auto group = world.games.Get<StandIns::ZorvikStandIn>().fights.Running()->pairing.room.groupId;
    hand.WaitUntil([&] { return world.host.messages.IsInGroup(group); }, "the group was not joined");
    hand.Wait(1);
    // Giving up at the voice room makes EnterFightCommand leave the seat, and the group that was
    // already joined must go with it.
    Answer(ELanguageKey::Quit);
    hand.WaitUntil([&] { return !world.host.messages.IsInGroup(group) && !IsLoading(); }, "the group was not left");
    // The room was fetched once: each retry repeats the join that failed and not the steps before
    // it.
    EXPECT_EQ(Requests("sync/play").size(), 1);
    EXPECT_EQ(PendingRoom(), 0);
    EXPECT_FALSE(ZorvikContext::IsInFight());
}

TEST_F(FightReEntry, AFightThatFetchesItsSnapshotEarlyIsNotUndone) {
    StartIntoAFight();
    hand.WaitUntil(ZorvikContext::IsInFight, "the fight has not started");
    hand.Wait(0.1);
    // After 0.1 seconds EnterFightCommand is still in its wait of 0.55 seconds, so this snapshot
    // overtakes the last step. The fight has then begun, and the seat must not be given back
    // although the command has not arrived.
    FightManager::Ins()->Resync();
    WaitUntilClosed<ZorvHomeMediator>();
    // Longer than the rest of that wait, so an undoing would have happened by now.
    hand.Wait(1);
    EXPECT_TRUE(ZorvikContext::IsInFight());
    EXPECT_NE(world.host.voice.RoomId(), "");
}

TEST_F(FightReEntry, ALateRefusalLeavesAFinishedFightToItsSettlement) {
    StartIntoAFight();
    WaitForTheFight();
    // With the end noted beforehand, the handler finds the result there and returns before it
    // closes anything.
    FightMessageModel::Ins()->NoteGameOver({});
    HearThatItIsOver(Fight::Model<ZorvikFightModel>()->RoomId());
    EXPECT_FALSE(FightManager::Ins()->IsQuitting());
}

} // namespace Zorvik
