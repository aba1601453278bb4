#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchSyncCommand.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopCommands.h"
#include "Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/ShopView/ShopMediator.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "setup/hand/VisibleObjects.h"
#include "standins/games/zorvik/ZorvikStandIn.h"

namespace Zorvik {

namespace {

using Screen = ESelectGameStatus;
using Phase = StandIns::CatBand::Team::Phase;
// Juniper gets ready by herself after an invitation; the other friend is seen with an open
// microphone.
constexpr int64_t JuniperId = 20001, ChattyFriendId = 20005;

struct TeamRoomTest : ZorvikFixture {
    void SetUp() override { StartAsVeteran(); }

    StandIns::ZorvikStandIn& Server() { return world.games.Get<StandIns::ZorvikStandIn>(); }
    // Null when the server has no team, which is how tests check that a room is really gone there
    // and not just on the screen.
    const StandIns::CatBand::Team* Team() { return Server().teams.Current(); }
    static Held<MatchModel> Model() { return Game::Model<MatchModel>(); }
    static const LevelConfigData* Level(const char* id) {
        return Game::Model<Tables>()->TbLevelConfig.GetOrDefault(id);
    }
    // Takes the short name of a message: "MATCH_FAIL" becomes "OSTREL_ZORVIK_MATCH_FAIL". "*" is
    // passed on without the prefix.
    void Disturb(const std::string& action, StandIns::DeliveryFault fault, int times = 1) {
        world.server.rooms.deliveries.Inject(action == "*" ? action : "OSTREL_ZORVIK_" + action, fault, times);
    }

    // With nothing over it, and its moves ended.
    void WaitUntilOn(Screen status, double seconds = 10) {
        hand.WaitUntil(
            [&] {
                // The order matters: the model is asked for its status only while the screen is
                // open.
                return IsOpen<SelectGameModeMediator>() && Game::Model<SelectGameModel>()->Status() == status &&
                       !IsLoading();
            },
            Format("the screen has not come to {}", status), seconds);
        hand.Wait(0.7);
    }
    // Waits for the overlay to go between seeing the key and tapping it, since a key may be in
    // view while the screen is still loading.
    void Press(const std::string& key) {
        hand.See(key);
        hand.WaitUntil([] { return !IsLoading(); }, "the overlay stays");
        hand.Tap(key);
    }
    // The question may be any text in the pop-up, even a button's caption such as "Not now 8s".
    // Waiting for the pop-up to close keeps the next step from tapping into it.
    void Answer(const std::string& question, const std::string& key) {
        hand.See(question);
        hand.Wait(0.5);
        hand.Tap(key);
        WaitUntilClosed<PopupOptionsMediator>();
    }
    // Takes a key of the text table, such as "310", and not the words on the screen.
    void SeeToast(const std::string& key, double seconds = 10) {
        hand.WaitUntil([&] { return Toast() == Game::Text(key); }, "no toast " + key, seconds);
    }
    // Starts on level 101. Tests that wait for a level other than "101" rely on this.
    void ShowLevels() {
        Run<SelectGameModeViewCommand>(true, Level("101"));
        WaitUntilOn(Screen::SelectLevel);
    }
    void OpenRoom() {
        ShowLevels();
        Press("ChallengeModeButton");
        WaitUntilOn(Screen::TeamUp);
    }
    // The server has to be told how the search will go before the key starts it.
    void Search(const std::string& how) {
        Say("zorvik search " + how);
        Press("Find a partner");
        WaitUntilOn(Screen::Match);
    }
    // Juniper first takes the seat and then becomes ready, so both states are awaited in that
    // order. Afterwards the host can press MatchBtn.
    void GatherTeam() {
        OpenRoom();
        Server().teams.Invite(Model()->MatchId(), JuniperId);
        hand.See("NotReadyMatchBtn");
        hand.See("ReadyBg");
    }
    // Leaves the player in somebody else's room as a member who is not ready yet.
    void AcceptInvitation() {
        Say("zorvik invite");
        AnswerDialog(true);
        hand.See("I'm ready");
        WaitUntilOn(Screen::TeamUp);
    }
    // Returns as soon as the model knows of the match, which may be well before the fight is
    // entered.
    void WaitForMatch() {
        hand.WaitUntil([] { return Model()->IsMatched(); }, "no match has come");
    }
    // Being in the fight also means having moved into the voice room and message group named by
    // the match, and out of the team's own. A failed ASSERT_TRUE leaves only this helper, and the
    // test goes on.
    void ExpectFight(double seconds = 20) {
        hand.WaitUntil([] { return !IsOpen<SelectGameModeMediator>() && !IsLoading(); }, "the fight has not begun",
                       seconds);
        ASSERT_TRUE(ZorvikContext::IsInFight());
        EXPECT_EQ(Team()->phase, Phase::Fighting);
        EXPECT_EQ(world.host.voice.RoomId(), Model()->MatchSuccessData().trtcRoomId);
        EXPECT_TRUE(world.host.messages.IsInGroup(Model()->MatchSuccessData().imGroupId));
    }
    // Looks for leftovers of a room in the model, the voice service and the pop-ups, as well as on
    // the screen.
    void ExpectNoRoom(double seconds = 10) {
        WaitUntilOn(Screen::SelectLevel, seconds);
        EXPECT_EQ(Model()->MatchId(), "");
        EXPECT_EQ(world.host.voice.RoomId(), "");
        EXPECT_FALSE(ZorvikContext::IsInFight());
        EXPECT_FALSE(IsOpen<PopupOptionsMediator>());
        hand.SeeGone("MatchSuccessBg", 0);
    }
};

// Level 102 comes at 0 s and 103 at 0.7 s, while a reply from match/home takes 3 s. A reply asked
// for on either change is in by 3.7 s, before the last wait ends at 4.4 s, and must not replace
// 103.
TEST_F(TeamRoomTest, ALateLookAtTheLevelsBringsNoOlderLevelBack) {
    AcceptInvitation();
    hand.WaitUntil([] { return Model()->SelectLevelData()->LevelID != "101"; }, "the host's level has not come");
    world.server.replies.Inject("/v3/api/zorvik/match/home", {.lateSeconds = 3}, 1);
    for (auto level : {"102", "103"}) {
        IM_MatchChange change{Model()->MatchId(), level};
        world.server.rooms.SendToUser("OSTREL_ZORVIK_MATCH_CHANGE", Json::From(change));
        hand.Wait(0.7);
    }
    hand.Wait(3);
    EXPECT_EQ(Model()->SelectLevelData(), Level("103"));
}

TEST_F(TeamRoomTest, AFightDoesNotBeginBehindAPageOfTheHost) {
    OpenRoom();
    Search("quick");
    world.host.pages.OpenRecharge();
    // Shows that the page was really open and filled, or its absence at the end would prove
    // nothing.
    EXPECT_EQ(world.host.screen.Pages().back().rows.at(1).title, "60 diamonds");
    ExpectFight();
    EXPECT_TRUE(world.host.screen.Pages().empty());
}

// The success message comes twice, and the back key is pressed while the partner is greeted.
// Neither may cause a second entry or a request to stop.
TEST_F(TeamRoomTest, ASearchLeadsIntoOneFight) {
    OpenRoom();
    EXPECT_EQ(world.host.voice.RoomId(), Team()->VoiceRoom());

    Disturb("MATCH_SUCCESS", {.repeats = 1});
    Search("quick");
    hand.See("Searching 00:01");
    hand.See("Partner found!");
    world.host.PressBack();
    ExpectFight();
    EXPECT_EQ(Requests("room/members").size(), 1);
    EXPECT_TRUE(Requests("match/stop").empty());
}

// The server has paired the players, but the news is held back. "Partner found!" has to appear
// while it is still held, so the screen cannot depend on that message alone, and its later arrival
// must do no harm.
TEST_F(TeamRoomTest, CancellingAfterThePairingStillLeadsIntoTheFight) {
    OpenRoom();
    Disturb("MATCH_SUCCESS", {.held = true});
    Search("quick");
    hand.WaitUntil([&] { return world.server.rooms.deliveries.HeldCount() == 1; }, "nobody is found");
    Press("CancelMatchBtn");
    hand.See("Partner found!");
    world.server.rooms.deliveries.ReleaseHeld();
    ExpectFight();
}

// The reply to match/start is released only after the model has its match, so it arrives last and
// must not undo it.
TEST_F(TeamRoomTest, AMatchMayOvertakeTheReplyToTheStart) {
    GatherTeam();
    world.server.http.Inject("/v3/api/zorvik/match/start", {.held = true}, 1);
    Press("MatchBtn");
    WaitForMatch();
    world.server.http.ReleaseHeld();
    ExpectFight();
}

// The offer is delivered twice but may be asked only once. Cancelling afterwards shows which level
// the client believes in, as the stop request has to name the server's new level.
TEST_F(TeamRoomTest, AnAcceptedOfferMovesScreenAndServerToOneLevel) {
    OpenRoom();
    Disturb("MATCH_CHANGE_INVITE", {.repeats = 1});
    Search("slow");
    Answer("Not now 8s", "Join");
    hand.WaitUntil([] { return Model()->SelectLevelData()->LevelID != "101"; }, "the level has not changed");
    Press("CancelMatchBtn");
    WaitUntilOn(Screen::TeamUp);
    EXPECT_EQ(Toast(), "Search stopped");
    EXPECT_EQ(Model()->SelectLevelData()->LevelID, Team()->levelId);
    EXPECT_EQ(Requests("match/stop").at(0).Text("levelId"), Team()->levelId);
    auto report = world.host.calls.Lines("reportBusiness").back();
    EXPECT_TRUE(report.contains("加入其他队伍")) << report;
}

// Sends the very same offer after a refusal. It must open again with a full countdown, so an offer
// may not be dropped for having been seen before.
TEST_F(TeamRoomTest, ATeamMayOfferItselfAgainInTheSameSearch) {
    OpenRoom();
    Search("slow");
    Answer("Not now 8s", "LeftButton");
    world.server.rooms.SendToUser("OSTREL_ZORVIK_MATCH_CHANGE_INVITE", Json::From(Model()->SwitchMatchLevelData()));
    hand.See("Not now 8s");
}

TEST_F(TeamRoomTest, WhatIsBoughtInTheRoomShowsOnItsSeats) {
    OpenRoom();
    Run<GetProductsCommand>();
    Run<PostProductCommand>(Purchase{"P_005", ZorvikDefines::EnumCurrencyType::DriedFish, 300, 1});
    // Counts exactly one push, so a purchase is neither kept from the room nor announced twice.
    hand.WaitUntil([&] { return Requests("match/user/info/push").size() == 1; }, "the room has not heard of it");
}

TEST_F(TeamRoomTest, AnOfferRunsOutAndTheSearchGoesOn) {
    OpenRoom();
    Search("slow");
    // The countdown starts at 8, so this caption takes about 7 s to appear, longer than a usual
    // wait.
    hand.See("Not now 1s", 15);
    WaitUntilClosed<PopupOptionsMediator>();
    hand.See(Game::Text("119"));
    // An offer that runs out counts as a refusal, and the server must not receive an acceptance.
    EXPECT_TRUE(Requests("level/change/accept").empty());
    world.host.PressBack();
    WaitUntilOn(Screen::TeamUp);
    hand.SeeGone(Game::Text("119"), 0);
}

// The failure arrives twice but is answered once; ExpectNoRoom would find a second pop-up. The
// room outlives the search, and a host alone in it leaves without being asked.
TEST_F(TeamRoomTest, AFruitlessSearchEndsInTheRoom) {
    OpenRoom();
    Disturb("MATCH_FAIL", {.repeats = 1});
    Search("nobody");
    Answer("Nobody was found", "Got it");
    WaitUntilOn(Screen::TeamUp);
    world.host.PressBack();
    ExpectNoRoom();
    EXPECT_FALSE(Team());
}

TEST_F(TeamRoomTest, AnEntryThatFailsAtTheVoiceRoomSaysSo) {
    OpenRoom();
    // Set after the room is open, so that the refusal meets the fight's voice room and not the
    // team's.
    world.host.voice.refusesToConnect = true;
    AllowError("TRTC");
    Search("quick");
    SeeToast(LanguageKey::VoiceRoomRefused, 60);
}

// The failed start is reported twice. The repeat may come when the next search is already under
// way, and must not end that one too.
TEST_F(TeamRoomTest, AfterAStrangerHasStayedAwayTheNextOneIsTaken) {
    OpenRoom();
    Disturb("GAME_START_FAILED", {.repeats = 1});
    Search("noshow");
    SeeToast("310", 20);
    hand.SeeGone("MatchSuccessBg", 0);
    ExpectFight();
}

// The success comes 9.5 s late, so the failure arrives while the partner is still being greeted. A
// single request for members shows that only the second match was entered.
TEST_F(TeamRoomTest, AStartThatFailsWhileItIsGreetedIsNotEntered) {
    OpenRoom();
    Disturb("MATCH_SUCCESS", {.lateSeconds = 9.5});
    Search("noshow");
    SeeToast("310", 20);
    ExpectFight();
    EXPECT_EQ(Requests("room/members").size(), 1);
}

// The entry is refused once by the server. The short limits of 3 s demand a prompt return to the
// room, with its voice room joined again and the partner still there, which is why leaving asks
// first.
TEST_F(TeamRoomTest, ATeamWhoseEntryIsRefusedIsBackInItsRoom) {
    GatherTeam();
    world.server.Fail("/v3/api/zorvik/room/members", {453027, "Gone"}, 1);
    Press("MatchBtn");
    hand.WaitUntil([&] { return !Requests("room/members").empty(); }, "the fight was not entered");
    SeeToast(LanguageKey::TeamCouldNotStart, 3);
    WaitUntilOn(Screen::TeamUp, 3);
    EXPECT_FALSE(ZorvikContext::IsInFight());
    EXPECT_EQ(world.host.voice.RoomId(), Team()->VoiceRoom());
    world.host.PressBack();
    Answer("Leave and break up the team?", "LeftButton");
    ExpectNoRoom();
}

TEST_F(TeamRoomTest, AHostWhoseMemberLeavesOnTheWayInIsBackInTheRoomAndItsVoiceRoom) {
    GatherTeam();
    // Kept now, because the way into the fight leads through another voice room.
    auto voiceRoom = Team()->VoiceRoom();
    Say("zorvik search noshow");
    Press("MatchBtn");
    hand.WaitUntil([&] { return !Requests("room/members").empty(); }, "the fight was not entered");
    // Takes the member out of the model while the entry is still waiting, so the failure finds a
    // host who is alone and says "309".
    Model()->RemoveMatchUserData(JuniperId);
    SeeToast("309", 12);
    WaitUntilOn(Screen::TeamUp);
    EXPECT_EQ(world.host.voice.RoomId(), voiceRoom);
}

// Without GAME_START the client has to learn of the beginning in another way, hence the longer
// limit.
TEST_F(TeamRoomTest, AFightWhoseFirstMessageIsLostBeginsAllTheSame) {
    GatherTeam();
    Disturb("GAME_START", {.dropped = true});
    Press("MatchBtn");
    ExpectFight(30);
}

TEST_F(TeamRoomTest, OneWhoComesToInvitePicksALevelFirstAndTheFriendFollows) {
    Close();
    // The user is JSON inside a JSON string, so it is written twice.
    Start(Json(Json::Object{{"inviteTargetInfo", WriteJson(User{.userId = JuniperId})}}).Write());
    hand.See("SwitchLevelView");
    hand.Wait(1);
    hand.Tap("Tangle");
    hand.See("ReadyBg", 20);
    // The wish to invite is used up by the first room, and must not call the same friend into the
    // next.
    EXPECT_EQ(Model()->InviteTargetInfo(), "");
    EXPECT_EQ(Model()->SelectLevelData()->LevelID, Team()->levelId);
}

// In the first round the resources grow old before the search, and the key meets the refusal. In
// the second they grow old during it, and the room has to end without a tap.
TEST_F(TeamRoomTest, OldResourcesEndTheRoomBeforeAndAfterTheSearch) {
    for (bool isFound : {false, true}) {
        world.host.common.resourcesAreCurrent = true;
        OpenRoom();
        if (isFound) Search("quick");
        world.host.common.resourcesAreCurrent = false;
        if (!isFound) Press("Find a partner");
        ExpectNoRoom();
        EXPECT_FALSE(Team());
    }
}

// In the room the loss is noticed without a tap; during a search the test also presses the cancel
// key while off line. Both must end among the levels.
TEST_F(TeamRoomTest, GoingOffLineEndsTheRoomEvenWhileSearching) {
    OpenRoom();
    world.host.SetOnline(false);
    SeeToast("360");
    ExpectNoRoom();

    world.host.SetOnline(true);
    hand.Wait(1);
    OpenRoom();
    Search("slow");
    world.host.SetOnline(false);
    Press("CancelMatchBtn");
    ExpectNoRoom();
}

TEST_F(TeamRoomTest, AnEntryThatStaysOffLineIsGivenUp) {
    GatherTeam();
    Press("MatchBtn");
    WaitForMatch();
    world.host.SetOnline(false);
    SeeToast("360", 20);
    ExpectNoRoom();
}

// Four seconds without a network during the entry are bridged, whereas the test above stays off
// line and is given up.
TEST_F(TeamRoomTest, AnEntryOutlastsAShortLossOfTheNetwork) {
    OpenRoom();
    Search("quick");
    WaitForMatch();
    world.host.SetOnline(false);
    hand.Wait(4);
    world.host.SetOnline(true);
    ExpectFight();
}

// The invitation arrives while an offer is on the screen. Accepting it has to close that pop-up,
// end the search and move the player to the other team's voice room and level.
TEST_F(TeamRoomTest, AnInvitationEndsTheSearchAndTheMemberIsTakenIntoTheFight) {
    OpenRoom();
    Search("slow");
    hand.See("Not now 8s");
    Disturb("MATCH_CHANGE", {.repeats = 1});
    AcceptInvitation();
    EXPECT_FALSE(IsOpen<PopupOptionsMediator>());
    EXPECT_EQ(world.host.voice.RoomId(), Team()->VoiceRoom());
    hand.SeeGone("KickBtn", 0);
    hand.WaitUntil([] { return Model()->SelectLevelData()->LevelID != "101"; }, "the host's level has not come");
    EXPECT_EQ(Model()->MatchData().levelId, Team()->levelId);

    Press("I'm ready");
    hand.See("Not yet");
    // Opens the shop over the room, as the host may start at any moment and the fight has to clear
    // what lies above.
    Run<ShopViewCommand>(true);
    ExpectFight();
    EXPECT_FALSE(IsOpen<ShopMediator>());
}

// The quit message is doubled in both rounds. A host who leaves is announced in one pop-up, and a
// kick in none, which ExpectNoRoom checks.
TEST_F(TeamRoomTest, AMemberIsToldOnceThatTheHostHasLeftAndNotOfAKick) {
    Disturb("MATCH_QUIT", {.repeats = 1}, 2);
    AcceptInvitation();
    Say("zorvik partner leaves");
    Answer("The team broke up", "CenterBigButton");
    ExpectNoRoom();

    AcceptInvitation();
    Say("zorvik partner kicks");
    ExpectNoRoom();
}

TEST_F(TeamRoomTest, AnInvitationAtTheStartOpensItsRoom) {
    Close();
    Start(Json(Json::Object{{"acceptMatchId", Server().teams.InviteUser().matchId}}).Write());
    WaitUntilOn(Screen::TeamUp);
    hand.See("Juniper");
}

// Neither the joining nor the readiness is delivered, so the partner can only appear by way of a
// fetched room; 20 s leave time for that.
TEST_F(TeamRoomTest, APartnerWhoseJoiningWasNotHeardOfIsFoundAndKicked) {
    OpenRoom();
    for (auto news : {"MATCH_JOIN", "PARTNER_PREPARE_STATUS"}) Disturb(news, {.dropped = true});
    Server().teams.Invite(Model()->MatchId(), JuniperId);
    hand.See("ReadyBg", 20);
    Press("KickBtn");
    Answer(Game::Text("104"), "RightButton");
    hand.See("InviteBtn");
    EXPECT_FALSE(Team()->partner);
}

// The room is left while its snapshot is on the way. Once released, the snapshot belongs to no
// current room and must be ignored.
TEST_F(TeamRoomTest, ALateSnapshotDoesNotBringALeftRoomBack) {
    OpenRoom();
    world.server.http.Inject("/v3/api/zorvik/match/sync", {.held = true}, 1);
    Server().teams.Invite(Model()->MatchId(), JuniperId);
    hand.WaitUntil([&] { return world.server.http.HeldCount() == 1; }, "the room is not fetched");
    world.host.PressBack();
    WaitUntilOn(Screen::SelectLevel);
    world.server.http.ReleaseHeld();
    hand.Wait(1);
    ExpectNoRoom();
}

// The reply takes 8 s, and the news of her readiness has to survive its arrival.
TEST_F(TeamRoomTest, NewsThatOvertakesASnapshotIsNotLost) {
    OpenRoom();
    // Juniper is ready before it comes.
    world.server.replies.Inject("/v3/api/zorvik/match/sync", {.lateSeconds = 8}, 1);
    Server().teams.Invite(Model()->MatchId(), JuniperId);
    hand.See("ReadyBg", 20);
}

// The held reply dates from before Juniper joined. Applied late it would empty her seat, and
// KickBtn would go with it.
TEST_F(TeamRoomTest, AnOldSnapshotDoesNotUndoANewerOne) {
    OpenRoom();
    Disturb("PARTNER_PREPARE_STATUS", {.dropped = true});
    world.server.replies.Inject("/v3/api/zorvik/match/sync", {.held = true}, 1);
    Forget(Game::Command<MatchSyncCommand>()->Execute(Model()->MatchId(), ESyncAction::status));
    hand.WaitUntil([&] { return world.server.replies.HeldCount() == 1; }, "the room is not fetched");
    Server().teams.Invite(Model()->MatchId(), JuniperId);
    hand.See("KickBtn");
    world.server.replies.ReleaseHeld();
    hand.Wait(1);
    hand.See("KickBtn", 0);
}

TEST_F(TeamRoomTest, ASavesPartnerWhoLeavesKeepsTheSeatButIsNotReady) {
    // Qualified, because the fixture's own OpenRoom hides the free function.
    Await(Zorvik::OpenRoom("", Server().backstage.User().saves.at(0).playId));
    WaitUntilOn(Screen::TeamUp);
    Press("LoadInviteBtn");
    hand.See("ReadyBg");
    hand.SeeGone("KickBtn", 0);
    // With this message lost, the ready mark has to go out because the partner left, not because a
    // status said so.
    Disturb("PARTNER_PREPARE_STATUS", {.dropped = true});
    Say("zorvik partner leaves");
    hand.See("LoadInviteBtn");
    EXPECT_EQ(Toast(), "Your partner has left");
    hand.SeeGone("ReadyBg", 0);

    Press("LoadInviteBtn");
    hand.See("ReadyBg");
    Press("MatchBtn");
    Answer(Game::Text("176"), "RightButton");
    ExpectFight();
    hand.See("LoadSaveView");
    hand.SeeGone("LoadSaveView");
}

TEST_F(TeamRoomTest, TheMicrophoneIsSwitchedEverywhereAndOnlyThePartnersNewsIsBelieved) {
    OpenRoom();
    Server().teams.Invite(Model()->MatchId(), ChattyFriendId);
    hand.See("MemberPlayerUI/UserBg/MicOn");
    Press("MicOffBtn");
    hand.See("MicOnBtn");
    EXPECT_TRUE(Team()->userMicrophoneOn && world.host.voice.MicrophoneOn());

    ExpectError("unreadable");
    world.host.voice.UserSends(1, "{");
    // Names the player's own id with a closed microphone. News about anybody but the partner is
    // dropped, so the own one stays on.
    world.host.voice.UserSends(1, WriteJson(MicChangedMsg{Game::UserId(), 0}));
    hand.See("VoicePrintEffect");
    EXPECT_TRUE(Model()->IsOwnMicOn());
}

TEST_F(TeamRoomTest, WhoOpensTheMicrophoneByMistakeMayCloseItAtOnce) {
    OpenRoom();
    // The place is found once, as the key under it changes from MicOffBtn to MicOnBtn after the
    // first tap.
    Vec2 key = Setup::WhereToTap("MicOffBtn");
    for (bool isOn : {true, false}) {
        hand.Tap(key);
        hand.Wait(0.4);
        EXPECT_EQ(world.host.voice.MicrophoneOn(), isOn);
    }
}

// Only the voice room changes while the match id stays, so the microphone must be entered anew for
// a change in either.
TEST_F(TeamRoomTest, TheMicrophoneGoesWithItsRoomIntoAnotherVoiceRoom) {
    OpenRoom();
    auto room = Model()->MatchData();
    room.trtcRoomId = "elsewhere";
    Model()->SetMatchData(room);
    Game::Model<SeatModel>()->OnRoomNews();
    hand.WaitUntil([this] { return world.host.voice.RoomId() == "elsewhere"; }, "the voice room is not entered");
    hand.Wait(0.5);
    Press("MicOffBtn");
    hand.See("MicOnBtn");
}

TEST_F(TeamRoomTest, WhoFollowsAnInvitationIsNotHeardByTheOldTeamUnlessThatFails) {
    GatherTeam();
    Press("MicOffBtn");
    hand.See("MicOnBtn");
    // The refused join comes first, since the second round needs the old team again. The reply
    // takes 3 s: after 1 s the microphone is silent, and after 5 s it is back only if the join
    // failed.
    for (bool isRefused : {true, false}) {
        if (isRefused) Refuse("match/join");
        world.server.replies.Inject("/v3/api/zorvik/match/join", {.lateSeconds = 3}, 1);
        Say("zorvik invite");
        AnswerDialog(true);
        hand.Wait(1);
        EXPECT_TRUE(IsLoading());
        EXPECT_FALSE(world.host.voice.MicrophoneOn());
        hand.Wait(4);
        EXPECT_EQ(world.host.voice.MicrophoneOn(), isRefused);
    }
}

TEST_F(TeamRoomTest, WithoutTheVoiceRoomTheMicrophonesKeySaysWhy) {
    world.host.voice.refusesToConnect = true;
    OpenRoom();
    Press("MicOffBtn");
    SeeToast(LanguageKey::VoiceRoomRefused);
    // A refusal must leave neither the server nor the model believing that the microphone is on.
    EXPECT_FALSE(Team()->userMicrophoneOn || Model()->IsOwnMicOn());
}

// The held snapshot was made while the microphone was off, and arrives after it was opened. The
// newer choice wins, and lasts into the fight.
TEST_F(TeamRoomTest, TheMicrophoneGoesWithTheTeamWhateverAnOlderReplySays) {
    GatherTeam();
    world.server.replies.Inject("/v3/api/zorvik/match/sync", {.held = true}, 1);
    Forget(Game::Command<MatchSyncCommand>()->Execute(Model()->MatchId(), ESyncAction::status));
    hand.WaitUntil([&] { return world.server.replies.HeldCount() == 1; }, "the room is not fetched");
    Press("MicOffBtn");
    hand.See("MicOnBtn");
    world.server.replies.ReleaseHeld();
    hand.Wait(1);
    hand.See("MicOnBtn", 0);
    EXPECT_TRUE(Team()->userMicrophoneOn && world.host.voice.MicrophoneOn());

    Press("MatchBtn");
    ExpectFight();
    hand.See("Btn_Microphone/Face/Icon", 20);
    EXPECT_TRUE(world.host.voice.MicrophoneOn());
}

} // namespace

} // namespace Zorvik
