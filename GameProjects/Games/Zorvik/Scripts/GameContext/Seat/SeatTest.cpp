#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/AcceptInviteCommand.h"
#include "Zorvik/Scripts/GameContext/Command/EnterFightCommand.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/ShopView/ShopMediator.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementMediator.h"
#include "Zorvik/Testing/FightFixture.h"
#include "standins/games/zorvik/ZorvikStandIn.h"

namespace Zorvik {
namespace {

using Screen = ESelectGameStatus;
constexpr int64_t JuniperId = 20001;

// Answers and messages cross, and at the end the screen, the server and the voice room must agree.
struct SeatTest : FightFixture {
    static constexpr auto MatchPath = "/v3/api/zorvik/match";

    StandIns::CatBand::Teams& Teams() { return world.games.Get<StandIns::ZorvikStandIn>().teams; }
    const StandIns::CatBand::Team* Team() { return Teams().Current(); }
    // The id in the model alone does not tell what the player sees, so it counts only while the
    // select screen is open and past the levels. Otherwise the result is empty, which ExpectNoRoom
    // relies on.
    static std::string RoomOnScreen() {
        bool isShown =
            IsOpen<SelectGameModeMediator>() && Game::Model<SelectGameModel>()->Status() != Screen::SelectLevel;
        return isShown ? Game::Model<MatchModel>()->MatchId() : "";
    }
    // The action comes without its prefix: "MATCH_FAIL" strikes OSTREL_ZORVIK_MATCH_FAIL.
    void Disturb(const std::string& action, StandIns::DeliveryFault fault, int times = 1) {
        world.server.rooms.deliveries.Inject("OSTREL_ZORVIK_" + action, fault, times);
    }
    // Only one answer is late, so a later request to the same path can overtake it.
    void BeLate(const std::string& path, double seconds) {
        world.server.replies.Inject("/v3/api/zorvik/" + path, {.lateSeconds = seconds}, 1);
    }
    // The host app's dialog has been answered with yes.
    std::string AcceptInvitation() {
        // The command is left running, so that a test can act while the entry is still under way.
        // The id is for the checks afterwards.
        auto matchId = Teams().InviteUser().matchId;
        Forget(Game::Command<AcceptInviteCommand>()->Execute(matchId));
        return matchId;
    }
    void ShowLevels() {
        hand.See("StartGameButton");
        hand.Wait(1);
        hand.Tap("StartGameButton");
        hand.See("ChallengeModeButton");
        hand.Wait(1);
    }
    void OpenTeamRoom() {
        ShowLevels();
        hand.Tap("ChallengeModeButton");
        hand.See("Find a partner");
        hand.Wait(1);
    }
    void Search(const std::string& how) {
        Say("zorvik search " + how);
        hand.Tap("Find a partner");
        hand.See("CancelMatchBtn");
    }
    // Ends only when the button offers "Not yet", so the screen already shows the guest as ready.
    void GetReadyAsGuest() {
        AcceptInvitation();
        hand.See("I'm ready");
        hand.Wait(1);
        hand.Tap("I'm ready");
        hand.See("Not yet");
    }
    // The card stays in the chat.
    static void TapInvitationAgain() {
        Forget(Game::Command<AcceptInviteCommand>()->Execute(Game::Model<MatchModel>()->MatchId()));
    }
    // The phone is in a pocket, and the game gets no frames.
    void BeAway(double seconds) {
        world.host.SetFocus(false);
        clock.Step(seconds);
        world.host.SetFocus(true);
    }
    // The server may run the fight before the game has its screen, so both are waited for.
    void ExpectFight() {
        hand.WaitUntil([this] { return IsRunningOnServer() && FightScreens::Game(); }, "the fight has not begun", 30);
    }
    // Waits the whole time instead of stopping at the first agreement, so that late answers can
    // still do their harm: with the usual 12 seconds, one that is 5 seconds late is in before the
    // check.
    void ExpectRoom(const std::string& matchId, double seconds = 12) {
        hand.Wait(seconds);
        ASSERT_TRUE(Team());
        EXPECT_EQ(Team()->matchId, matchId);
        EXPECT_EQ(RoomOnScreen(), matchId);
        EXPECT_EQ(world.host.voice.RoomId(), Team()->VoiceRoom());
        EXPECT_FALSE(IsLoading());
    }
    // Waits the time out as well, since a room that is gone now could come back with a late
    // answer.
    void ExpectNoRoom(double seconds = 6) {
        hand.Wait(seconds);
        EXPECT_FALSE(Team());
        EXPECT_EQ(RoomOnScreen(), "");
        EXPECT_EQ(world.host.voice.RoomId(), "");
        EXPECT_FALSE(IsLoading());
    }
};

TEST_F(SeatTest, ATeamHearsEachOtherAgainAfterItsFight) {
    StartAsVeteran();
    Say("zorvik set boss 1190");
    Say("zorvik deal sing");
    OpenTeamRoom();
    Search("quick");
    hand.WaitUntil([] { return bool(FightScreens::Game()); }, "the fight has not begun", 30);
    PlayToTheSettlement();
    hand.Wait(3);
    // Read while the settlement is still open, to prove later that it is the same room and not a
    // new one.
    auto matchId = Team()->matchId;
    BeLate("match/sync", 1);
    hand.Tap("BackBtn");
    BeAway(30);
    hand.WaitUntil([] { return !ZorvikContext::IsInFight(); }, "the fight is still there", 20);
    ExpectRoom(matchId, 3);
    // Outside a fight SeatRooms wants no group, so the one of the fight must have been quit.
    EXPECT_TRUE(world.host.messages.Groups().empty());
}

TEST_F(SeatTest, AGuestWhoTapsTheInvitationAgainIsStillReady) {
    StartAsVeteran();
    GetReadyAsGuest();
    // The match overtakes the answer.
    BeLate("match/sync", 5);
    // This leads to the room that the player sits in already, so it may only renew it. If the
    // player sat down afresh, they would no longer be ready, and the fight would not come.
    TapInvitationAgain();
    ExpectFight();
}

TEST_F(SeatTest, AFightWaitsForNoAnswerToAnInvitation) {
    StartAsVeteran();
    GetReadyAsGuest();
    BeLate("match/sync", 25);
    TapInvitationAgain();
    ExpectFight();
    // The late answer to the invitation must hold up neither the fight nor the end of the loading
    // cover, which gets 5 seconds once the fight is there.
    hand.WaitUntil([] { return !IsLoading(); }, "the fight is covered", 5);
}

TEST_F(SeatTest, TheOwnInvitationEndsNoSearch) {
    StartAsVeteran();
    OpenTeamRoom();
    Search("quick");
    TapInvitationAgain();
    hand.Wait(1);
    // The entry only renews the room, so a second later the search must still be running, and it
    // must then lead to the fight.
    hand.See("CancelMatchBtn", 0);
    ExpectFight();
}

TEST_F(SeatTest, WhoIsAwayWhileAPartnerIsFoundOrASearchIsStoppedHasLostNoConnection) {
    AllowError("");
    StartAsVeteran();
    OpenTeamRoom();
    Search("slow");
    // The stop is answered late and with a damaged reply while the phone is away. The player must
    // still find the same room, with no search in it.
    world.server.replies.Inject("/v3/api/zorvik/match/stop", {.lateSeconds = 1, .damaged = true}, 1);
    hand.Tap("CancelMatchBtn");
    BeAway(30);
    hand.See("Find a partner");
    ExpectRoom(Team()->matchId, 1);

    Search("quick");
    hand.WaitUntil([] { return Game::Model<MatchModel>()->IsMatched(); }, "nobody is found");
    BeAway(30);
    ExpectFight();
}

TEST_F(SeatTest, AHostWhoChangesTheLevelMeanwhileDoesNotLoseTheFriend) {
    StartAsVeteran();
    BeLate("match/home", 5);
    ExpectRoom(AcceptInvitation());
    // The answer that was 5 seconds late has arrived by now, and the level in the model must still
    // be the one of the friend's team.
    EXPECT_EQ(Game::Model<MatchModel>()->SelectLevelData()->LevelID, Team()->levelId);
}

TEST_F(SeatTest, WhatWasTappedBeforeAnInvitationDoesNotLeadOutOfItsRoom) {
    StartAsVeteran();
    hand.See("StartGameButton");
    hand.Wait(1);
    // The tap is older than the invitation but is answered after it. Its answer must not bring the
    // levels up over the room.
    BeLate("match/home", 3);
    hand.Tap("StartGameButton");
    ExpectRoom(AcceptInvitation());

    // The same again, with a kick in place of the tap as what came before the invitation.
    BeLate("match/home", 3);
    Teams().Partner().KickUser();
    ExpectRoom(AcceptInvitation());
}

TEST_F(SeatTest, OfSeveralEntriesTheLastOneCounts) {
    StartAsVeteran();
    // The first join is answered 3 seconds late and the second invitation follows after one, so
    // the older answer comes last. It must not take the player back to the first room.
    BeLate("match/join", 3);
    AcceptInvitation();
    hand.Wait(1);
    ExpectRoom(AcceptInvitation());

    BeLate("match/join", 3);
    AcceptInvitation();
    hand.Wait(1);
    // Now the player's own room is the newer wish. The join still has about 2 seconds to go, which
    // the 5 seconds of the check cover.
    auto opened = Await(OpenRoom("101", "")).Value().matchId;
    ExpectRoom(opened, 5);

    // A friend whose room has gone meanwhile.
    Forget(Game::Command<AcceptInviteCommand>()->Execute("gone"));
    // A refused entry must leave the player in the room that they had.
    ExpectRoom(opened, 5);
}

TEST_F(SeatTest, WhoAsksAFriendOverMeanwhileIsNotTakenToAnother) {
    StartAsVeteran();
    Game::Command<OpenUserPanelCommand>()->Execute(WriteJson(User{.userId = JuniperId}));
    BeLate("match/join", 3);
    AcceptInvitation();
    hand.Wait(1);
    // The join is still unanswered when the last row of the user panel is pressed. The player has
    // decided otherwise by that, so the room must be given back on the server as well, and the
    // level view must be open.
    ASSERT_TRUE(world.host.screen.PressRow(world.host.screen.Pages().back().rows.size() - 1));
    ExpectNoRoom();
    hand.See("SwitchLevelView", 0);
}

TEST_F(SeatTest, ARoomThatOnlyTheServerKnowsOfIsLeft) {
    AllowError("");
    StartAsVeteran();
    // The player goes on while the server is being asked.
    world.server.http.Inject("/v3/api/zorvik/match/join", {.cutAfter = 0}, 2);
    BeLate("match/sync", 3);
    AcceptInvitation();
    // Both answers to the join are cut off, so the server has a team that the game could not
    // confirm. The player then goes to the levels, and the room must be left although they have
    // never seen it.
    hand.WaitUntil([this] { return Team() && !IsLoading(); }, "the invitation is not accepted");
    ShowLevels();
    ExpectNoRoom();

    // Here the join succeeds and only the sync after it is refused. Join in TeamRoom.cpp passes
    // that on with code 0 and the server's text. The player reads "No", and the room that the
    // server has given must be left.
    world.server.Fail("/v3/api/zorvik/match/sync", {500, "No"}, 1);
    AcceptInvitation();
    hand.WaitUntil([this] { return Toast() == "No"; }, "the player is not told why");
    ExpectNoRoom();
}

TEST_F(SeatTest, AnInvitationEndsASearchThatIsAboutToSucceed) {
    StartAsVeteran();
    OpenTeamRoom();
    Disturb("MATCH_SUCCESS", {.held = true});
    Search("quick");
    hand.WaitUntil([&] { return world.server.rooms.deliveries.HeldCount() == 1; }, "nobody is found");
    BeLate("match/join", 2);
    auto matchId = AcceptInvitation();
    // The news of the match comes in while the join is still waiting for its answer. The
    // invitation is the newer decision, so no fight may follow.
    world.server.rooms.deliveries.ReleaseHeld();
    ExpectRoom(matchId);
    EXPECT_FALSE(ZorvikContext::IsInFight());
}

TEST_F(SeatTest, AMatchOfAnOlderRoomIsNoneForTheNext) {
    StartAsVeteran();
    OpenTeamRoom();
    Disturb("MATCH_SUCCESS", {.held = true});
    Search("quick");
    hand.WaitUntil([&] { return world.server.rooms.deliveries.HeldCount() == 1; }, "nobody is found");
    auto matchId = AcceptInvitation();
    ExpectRoom(matchId, 3);
    // This time the player sits in the new room before the news of the old match arrives. It must
    // neither move them nor show a search.
    world.server.rooms.deliveries.ReleaseHeld();
    ExpectRoom(matchId, 2);
    EXPECT_EQ(Setup::IsVisible("CancelMatchBtn"), false);
}

TEST_F(SeatTest, WhatBecameOfAnOlderSearchIsNoNewsForTheNext) {
    StartAsVeteran();
    OpenTeamRoom();
    // The held failure of the first search arrives once while nothing is searched and once while a
    // second search runs. It must open no dialog either time, and the cancel button must be there
    // only in the second round.
    for (bool searchesAgain : {false, true}) {
        Disturb("MATCH_FAIL", {.held = true});
        Search("nobody");
        hand.WaitUntil([&] { return world.server.rooms.deliveries.HeldCount() == 1; }, "the search goes on");
        hand.Tap("CancelMatchBtn");
        hand.See("Find a partner");
        hand.Wait(1);
        if (searchesAgain) Search("slow");
        world.server.rooms.deliveries.ReleaseHeld();
        hand.Wait(1);
        EXPECT_FALSE(IsOpen<PopupOptionsMediator>());
        EXPECT_EQ(Setup::IsVisible("CancelMatchBtn"), searchesAgain);
    }

    // The slow search of the second round is still running. Its success is held until the player
    // is a guest elsewhere, and must then lead to no fight.
    Disturb("MATCH_SUCCESS", {.held = true});
    hand.WaitUntil([&] { return world.server.rooms.deliveries.HeldCount() == 1; }, "nobody is found", 30);
    GetReadyAsGuest();
    world.server.rooms.deliveries.ReleaseHeld();
    hand.Wait(1);
    EXPECT_EQ(Game::Model<SeatModel>()->Place(), ESeat::Room);
}

TEST_F(SeatTest, ASearchThatTheServerHasGivenUpUnheardBeginsAgain) {
    StartAsVeteran();
    OpenTeamRoom();
    Disturb("MATCH_FAIL", {.dropped = true});
    Search("nobody");
    hand.WaitUntil([this] { return Team()->phase == StandIns::CatBand::Team::Phase::TeamUp; }, "it is not given up");
    // Nobody taps after the server has given up, so the game has to notice it and begin the new
    // search by itself.
    hand.WaitUntil([] { return bool(FightScreens::Game()); }, "it has not begun again", 50);
}

TEST_F(SeatTest, NewsOfASearchLeavesTheShopInPeace) {
    StartAsVeteran();
    OpenTeamRoom();
    for (auto how : {"slow", "nobody"}) {
        Search(how);
        hand.Wait(1);
        hand.Tap("ShopButton");
        WaitFor<ShopMediator>();
        hand.Wait(7);
        // The player must not be disturbed in the shop, neither by a slow search nor by one that
        // finds nobody.
        EXPECT_FALSE(IsOpen<PopupOptionsMediator>()) << how;
        world.host.PressBack();
        WaitUntilClosed<ShopMediator>();
        hand.Wait(1);
        // The search may have ended by itself in the meantime, so the button is tapped only if it
        // is there.
        if (Setup::IsVisible("CancelMatchBtn")) hand.Tap("CancelMatchBtn");
        hand.See("Find a partner");
        hand.Wait(1);
    }
    // The news was only kept back: after the last round, the one that finds nobody, its text must
    // be on the screen.
    hand.See(Game::Text(LanguageKey::NobodyFound), 0);
}

TEST_F(SeatTest, AGuestWhoTakesReadyBackTooLateIsTakenAlong) {
    StartAsVeteran();
    GetReadyAsGuest();
    // From this phase on, taking ready back comes too late. The fight must open for the guest all
    // the same.
    hand.WaitUntil([this] { return Team()->phase == StandIns::CatBand::Team::Phase::Starting; }, "the host waits");
    hand.Tap("Not yet");
    hand.WaitUntil([] { return bool(FightScreens::Game()); }, "the partner waits in vain", 15);
}

TEST_F(SeatTest, AKickThatWasNotHeardOfIsNoticed) {
    StartAsVeteran();
    ExpectRoom(AcceptInvitation(), 5);
    Disturb("MATCH_QUIT", {.dropped = true});
    Teams().Partner().KickUser();
    // With the message of the kick dropped, the game has to find out for itself, so it gets 14
    // seconds instead of 6.
    ExpectNoRoom(14);
}

TEST_F(SeatTest, AGuestWhoIsKickedInTheShopIsBackAtTheLevels) {
    StartAsVeteran();
    ExpectRoom(AcceptInvitation());
    Run<ShopViewCommand>(true);
    hand.Tap("Maestro");
    WaitFor<PopupPurchaseItemMediator>();
    Teams().Partner().KickUser();
    ExpectNoRoom();
    // Both the shop and the popup over it must go, and the player ends at the levels and not at
    // home, as the select screen was open beneath.
    EXPECT_FALSE(IsOpen<ShopMediator>() || IsOpen<PopupPurchaseItemMediator>());
    hand.See("ChallengeModeButton", 0);
}

TEST_F(SeatTest, AFightWhoseEndWasNotHeardOfIsLeftWithItsRoom) {
    AllowError("");
    StartAsVeteran();
    Say("zorvik set boss 1190");
    Say("zorvik deal sing");
    OpenTeamRoom();
    Search("quick");
    hand.WaitUntil([] { return bool(FightScreens::Game()); }, "the fight has not begun", 30);
    // The end of the fight is kept from the game for good, so it can leave only by noticing that
    // the server no longer runs it. The room must go with the fight.
    Disturb("GAME_OVER", {.dropped = true}, -1);
    PlayUntil([this] { return !IsRunningOnServer(); });
    hand.WaitUntil([] { return !ZorvikContext::IsInFight(); }, "the fight stays", 60);
    ExpectNoRoom();
}

TEST_F(SeatTest, AFightWhoseBeginningWasNotHeardOfBeginsByItsSnapshot) {
    StartAsVeteran();
    world.isPatient = true;
    OpenTeamRoom();
    Disturb("GAME_START", {.dropped = true});
    Search("quick");
    hand.WaitUntil([] { return bool(FightScreens::Game()) && !IsOpen<SelectGameModeMediator>(); },
                   "the fight has not begun", 25);
}

TEST_F(SeatTest, AStartThatIsCalledOffUnheardLeavesTheTeamTogether) {
    StartAsVeteran();
    OpenTeamRoom();
    Teams().Invite(Team()->matchId, JuniperId);
    hand.See("ReadyBg", 20);
    hand.Wait(1);
    Disturb("GAME_START_FAILED", {.dropped = true});
    Say("zorvik search noshow");
    hand.Tap("MatchBtn");
    // The message that calls the start off is dropped, yet the player must be told within 20
    // seconds. The kick button at the end shows that the friend is still in the team.
    hand.WaitUntil([this] { return Toast() == Game::Text(LanguageKey::TeamCouldNotStart); }, "nobody says so", 20);
    ExpectRoom(Team()->matchId, 3);
    hand.See("KickBtn", 0);
}

TEST_F(SeatTest, AnEntryThatWasGivenUpHearsNoMoreOfItsFight) {
    StartAsVeteran();
    world.isPatient = true;
    OpenTeamRoom();
    Disturb("GAME_START", {.dropped = true});
    BeLate("sync/play", 20);
    Search("quick");
    hand.WaitUntil([this] { return !Requests("sync/play").empty(); }, "no snapshot is asked for", 25);
    // The snapshot is 20 seconds late and the check waits 25, so the answer arrives after the
    // entry was given up and must change nothing.
    ExpectNoRoom(25);
}

TEST_F(SeatTest, ASearchIsSaidToBeStoppedOnceTheServerHasStoppedIt) {
    StartAsVeteran();
    OpenTeamRoom();
    Search("slow");
    BeLate("match/stop", 3);
    hand.Tap("CancelMatchBtn");
    hand.Wait(2);
    // After 2 of the 3 seconds the server has not answered, so nothing may be announced yet.
    EXPECT_EQ(Toast(), "");
    hand.See("Find a partner", 10);
    EXPECT_EQ(Toast(), Game::Text(LanguageKey::SearchStopped));
    EXPECT_EQ(Team()->phase, StandIns::CatBand::Team::Phase::TeamUp);
}

TEST_F(SeatTest, ASearchThatTheServerNeverStopsIsLeftWithItsRoom) {
    AllowError("");
    StartAsVeteran();
    OpenTeamRoom();
    Search("slow");
    world.server.http.Inject("/v3/api/zorvik/match/stop", {.cutAfter = 0});
    hand.Tap("CancelMatchBtn");
    // Without an answer to the stop, the game cannot know whether the search goes on. The player
    // is therefore taken out of the whole room.
    ExpectNoRoom(20);
}

TEST_F(SeatTest, ALostAnswerLeavesNoSearchNoLevelAndNoPartnerUnseen) {
    StartAsVeteran();
    OpenTeamRoom();
    AllowError("");
    // With one lost answer the search runs on the server, with two it does not. In both rounds the
    // screen must show what is true there.
    for (int lost : {1, 2}) {
        world.server.http.Inject("/v3/api/zorvik/match/start", {.cutAfter = 0}, lost);
        Say("zorvik search slow");
        hand.Tap("Find a partner");
        hand.Wait(3);
        bool searches = Team()->phase == StandIns::CatBand::Team::Phase::Searching;
        EXPECT_EQ(searches, lost == 1);
        EXPECT_EQ(Setup::IsVisible("CancelMatchBtn"), searches);
        if (searches) hand.Tap("CancelMatchBtn");
        hand.See("Find a partner");
        hand.Wait(1);
    }

    Teams().Invite(Team()->matchId, JuniperId);
    hand.See("KickBtn", 10);
    world.server.http.Inject(MatchPath, {.cutAfter = 0}, 1);
    hand.Tap("KickBtn");
    hand.See(Game::Text("104"));
    hand.Wait(0.5);
    hand.Tap("RightButton");
    // The answer to the kick was lost too, but the free place must show that the partner has gone.
    hand.See("InviteBtn", 8);

    hand.Wait(1);
    world.server.http.Inject(MatchPath, {.cutAfter = 0}, 1);
    hand.Tap("SwitchLevelButton");
    hand.See("SwitchLevelView");
    hand.Wait(1);
    hand.Tap("Tangle");
    // Agreement alone would also hold if the change had failed on both sides, so the level must
    // differ from "101" as well.
    hand.WaitUntil(
        [this] {
            return Game::Model<MatchModel>()->SelectLevelData()->LevelID == Team()->levelId && Team()->levelId != "101";
        },
        "the room shows another level");
}

TEST_F(SeatTest, ABadMessageOfTheOwnFightIsNoFightToRunAwayFrom) {
    AllowError("checkPlayId");
    StartAsVeteran();
    OpenTeamRoom();
    Disturb("GAME_START", {.lateSeconds = 2});
    Search("quick");
    hand.WaitUntil([this] { return IsRunningOnServer(); }, "the fight has not begun", 20);
    auto room = Server().pairing.room;
    for (auto content : {R"({"baseInfo": {"roomId": 1, "msgSeq": 1}})", R"({})"})
        world.server.rooms.Send(room, "OSTREL_ZORVIK_ROUND_START", Json::Parse(content));
    hand.Wait(5);
    // Neither message, the one with only a room and a number or the empty one, may make the game
    // send a play request or end the fight.
    EXPECT_TRUE(Requests("play").empty());
    EXPECT_TRUE(IsRunningOnServer());
}

TEST_F(SeatTest, WhoComesBackIntoTheRoomThatTheyHaveLeftStaysThere) {
    AllowError("");
    StartAsVeteran();
    auto matchId = AcceptInvitation();
    ExpectRoom(matchId);
    // The server hears of the leaving, but its answer is lost, so it is told again.
    world.server.http.Inject(MatchPath, {.cutAfter = 0}, 1);
    world.host.PressBack();
    hand.See("LeftButton");
    hand.Wait(0.5);
    hand.Tap("LeftButton");
    // The server has let the player go, but the game does not know it and tells it again. Such a
    // report must not throw the player out once they are back in the same room.
    hand.WaitUntil([this] { return !Team(); }, "the room is not left");
    BeLate("match/join", 3);
    Forget(Game::Command<AcceptInviteCommand>()->Execute(matchId));
    ExpectRoom(matchId);
}

TEST_F(SeatTest, ARoomThatIsLostDuringItsSearchIsNoticed) {
    AllowError("");
    StartAsVeteran();
    OpenTeamRoom();
    Search("slow");
    world.server.http.Inject("/v3/api/zorvik/match/join", {.cutAfter = 0}, 2);
    AcceptInvitation();
    // The server has moved the player from their searching room to the friend's, and the game has
    // lost both answers about it. Neither room may remain.
    ExpectNoRoom(12);
}

TEST_F(SeatTest, ARefusedLookAtTheLevelsLosesNoRoom) {
    AllowError("No");
    StartAsVeteran();
    for (int times : {1, -1}) {
        world.server.Fail("/v3/api/zorvik/match/home", {500, "No"}, times);
        ExpectRoom(AcceptInvitation(), 5);
        // The refusal is lifted before the player goes back, so that the levels can be shown after
        // the room.
        world.server.Fail("/v3/api/zorvik/match/home", {500, "No"}, 0);
        world.host.PressBack();
        hand.See("LeftButton");
        hand.Wait(0.5);
        hand.Tap("LeftButton");
        hand.See("ChallengeModeButton");
        ExpectNoRoom(2);
        world.host.PressBack();
        WaitUntilClosed<SelectGameModeMediator>();
        hand.Wait(1);
    }
}

TEST_F(SeatTest, AFailedStartOfAnOlderRoomIsNoNewsForTheNext) {
    StartAsVeteran();
    OpenTeamRoom();
    Search("noshow");
    hand.WaitUntil([] { return Game::Model<MatchModel>()->IsMatched(); }, "nobody is found");
    // Made from the old match before the invitation replaces it, so that the message names a room
    // that is no longer the player's.
    IM_GameStartFailed failure{std::to_string(Game::Model<MatchModel>()->MatchSuccessData().roomId)};
    ExpectRoom(AcceptInvitation(), 4);
    hand.Tap("I'm ready");
    hand.See("Not yet");
    world.server.rooms.SendToUser("OSTREL_ZORVIK_GAME_START_FAILED", Json::From(failure));
    hand.Wait(1);
    EXPECT_EQ(Toast(), "");
    // A stop request would show that the old failure was taken for one of the new room.
    EXPECT_TRUE(Requests("match/stop").empty());
}

TEST_F(SeatTest, ASearchThatTheServerDoesNotStopGoesOn) {
    AllowError("No");
    StartAsVeteran();
    OpenTeamRoom();
    Search("slow");
    world.server.Fail("/v3/api/zorvik/match/stop", {500, "No"}, 1);
    hand.Tap("CancelMatchBtn");
    hand.Wait(1);
    EXPECT_EQ(Toast(), "No");
    // A refusal is a clear answer, unlike a lost one: the search goes on and can be stopped with a
    // second tap.
    hand.See("CancelMatchBtn", 0);
    EXPECT_EQ(Team()->phase, StandIns::CatBand::Team::Phase::Searching);
    hand.Tap("CancelMatchBtn");
    hand.See("Find a partner");
    EXPECT_EQ(Team()->phase, StandIns::CatBand::Team::Phase::TeamUp);
}

TEST_F(SeatTest, AFightThatIsEnteredAgainWhileItRunsHoldsItsSeat) {
    BeginFightAsMatched();
    hand.WaitUntil([] { return bool(FightScreens::Game()); }, "the fight has not begun", 30);
    // A copy, because entering again replaces the fight in the model. Both entries have the same
    // room id, so a LeaveFight for the first would end the second too.
    auto room = *Game::Model<SeatModel>()->Fight();
    auto arrive = [](CancellationToken) {
        FightManager::Ins()->Resync();
        return CompletedTask(true);
    };
    EXPECT_TRUE(Run<EnterFightCommand>(FightEntry{room, [](std::string) { return CompletedTask(false); }, arrive}));
    hand.Wait(5);
    EXPECT_EQ(Game::Model<SeatModel>()->Place(), ESeat::Fight);
    EXPECT_EQ(world.host.voice.RoomId(), room.trtcRoomId);
}

TEST_F(SeatTest, ASettlementWhoseRoomIsNeverFoundIsLeftAllTheSame) {
    AllowError("");
    Say("zorvik set boss 1190");
    Say("zorvik deal sing");
    BeginFightAsMatched();
    PlayToTheSettlement();
    hand.Wait(3);
    for (auto path : {"match/sync", "match"})
        world.server.replies.Inject(std::string("/v3/api/zorvik/") + path, {.held = true});
    hand.Tap("BackBtn");
    // Neither answer is ever let go in this test, so the way out of the settlement must not depend
    // on them.
    hand.WaitUntil([] { return !ZorvikContext::IsInFight() && !IsLoading(); }, "the settlement holds the player", 25);
}

} // namespace
} // namespace Zorvik
