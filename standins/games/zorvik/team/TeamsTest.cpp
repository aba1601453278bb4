#include "standins/games/zorvik/LobbyFixture.h"

namespace StandIns::CatBand {
namespace {

using namespace testing;

constexpr int64_t JunipersId = 20001, MosId = 20019, AnastasiasId = 20012, TheosId = 20005;

// The teams alone: the fights are only noted, and the test says how they end.
struct ZorvikTeamsTest : LobbyFixture {
    Json Open(UrlParameters parameters = {{"levelId", "101"}, {"playId", ""}}) {
        auto room = DataOf(Ask("POST", "match", parameters));
        matchId = room["matchId"].AsText();
        return room;
    }
    Json::Array Seats(const char* action = "status") {
        return Get("match/sync", {{"action", action}})["users"].Items();
    }
    void TeamUpWithJuniper() {
        teams.Invite(matchId, JunipersId);
        EXPECT_THAT(Hear(2.5), ElementsAre("MATCH_JOIN"));
        EXPECT_THAT(Hear(2.5), ElementsAre("PARTNER_PREPARE_STATUS"));
    }
    void JoinJuniper() {
        matchId = teams.InviteUser().matchId;
        EXPECT_EQ(Post("match/join"), 0);
    }
    int Enter() { return Post("room/members", {{"roomId", last["MATCH_SUCCESS"]["roomId"].AsText()}}); }
    void StartAndEnter(const char* path = "match/start") {
        EXPECT_EQ(Post(path), 0);
        EXPECT_THAT(Hear(5), ElementsAre("MATCH_SUCCESS"));
        EXPECT_EQ(Enter(), 0);
        Wait(1);
    }
    int Accept() {
        return Post("level/change/accept", {{"inviteMatchId", last["MATCH_CHANGE_INVITE"]["inviteMatchId"].AsText()}});
    }

    std::vector<Pairing> fights;
    Teams teams{Zorvik().backstage, [this](auto& pairing) { fights.push_back(pairing); }};
};

TEST_F(ZorvikTeamsTest, ASearchEndsInOneFightWhichWaitsForTheUser) {
    EXPECT_EQ(Post("match", {{"levelId", "102"}}), 453105);
    EXPECT_EQ(Post("match", {{"levelId", "100"}}), 453105);
    EXPECT_NE(Open().AtPath("trtcConfig.userSig").AsText(), "");
    Post("match/start");
    Post("match/start");
    EXPECT_THAT(Hear(1.5), IsEmpty());
    EXPECT_THAT(Hear(8), ElementsAre("MATCH_SUCCESS"));
    EXPECT_THAT(Seats(), SizeIs(1));
    EXPECT_EQ(Post("match/stop"), 453034);
    EXPECT_EQ(Post("room/members", {{"roomId", "7"}}), 453027);
    EXPECT_THAT(fights, IsEmpty());

    EXPECT_EQ(Enter(), 0);
    EXPECT_EQ(Enter(), 0);
    EXPECT_THAT(Hear(70), IsEmpty());
    EXPECT_EQ(Enter(), 0);
    ASSERT_THAT(fights, SizeIs(1));
    EXPECT_EQ(Json(fights[0].room.groupId), last["MATCH_SUCCESS"]["imGroupId"]);
    EXPECT_TRUE(fights[0].userIsFirst);
}

TEST_F(ZorvikTeamsTest, NothingIsSentAfterAStopOrALeave) {
    for (auto end : std::vector<std::function<void()>>{
             [&] { EXPECT_EQ(Post("match/stop", {{"levelId", "stale"}}), 0); },
             [&] { EXPECT_EQ(Ask("DELETE", "match", {{"reason", "self"}}).number, 0); },
             [&] { Open(); },
             [&] { world->host.StartGame("Tovrin"); },
         }) {
        Open();
        Post("match/start");
        Wait(1);
        end();
        EXPECT_THAT(Hear(62), IsEmpty());
    }
    EXPECT_EQ(Post("match/stop"), 0);
    EXPECT_EQ(Post("match/start"), 453021);
}

TEST_F(ZorvikTeamsTest, EveryThirdSearchOffersAnotherLevelForSixSeconds) {
    Say("win 101");
    Open();
    for (auto path : {"match/start", "match/stop", "match/start", "match/stop", "match/start"}) Post(path);
    EXPECT_THAT(Hear(10.5), ElementsAre("MATCH_CHANGE_INVITE"));
    EXPECT_EQ(Accept(), 453022);
    EXPECT_THAT(Hear(7), IsEmpty());
    EXPECT_THAT(Hear(2), ElementsAre("MATCH_SUCCESS"));
    EXPECT_EQ(last["MATCH_SUCCESS"]["levelId"], Json("101"));

    Open();
    teams.nextSearch = SearchWish::slow;
    Post("match/start");
    Hear(9);
    EXPECT_EQ(Accept(), 0);
    Post("match/stop", {{"levelId", "101"}});
    EXPECT_THAT(Get("match/sync")["levelId"].AsText(),
                AllOf(Ne("101"), last["MATCH_CHANGE_INVITE"]["levelId"].AsText()));
}

TEST_F(ZorvikTeamsTest, AfterAFailedStartOneAloneSearchesOnAndATeamIsBackInItsRoom) {
    Open();
    teams.nextSearch = SearchWish::noshow;
    StartAndEnter();
    auto abandoned = last["MATCH_SUCCESS"]["roomId"].AsText();
    EXPECT_THAT(Hear(14), ElementsAre("GAME_START_FAILED", "MATCH_SUCCESS"));
    EXPECT_EQ(last["GAME_START_FAILED"]["roomId"], Json(abandoned));
    EXPECT_EQ(Post("room/members", {{"roomId", abandoned}}), 453027);
    EXPECT_EQ(Hear(60).back(), "MATCH_FAIL");
    EXPECT_EQ(last["MATCH_FAIL"]["matchId"], Json(matchId));

    TeamUpWithJuniper();
    Post("match/start");
    EXPECT_THAT(Hear(30), ElementsAre("MATCH_SUCCESS", "GAME_START_FAILED"));
    EXPECT_EQ(last["GAME_START_FAILED"]["matchMode"], Json(1));
    EXPECT_EQ(Post("match/stop"), 0);
    EXPECT_THAT(fights, IsEmpty());
}

TEST_F(ZorvikTeamsTest, TheFirstFriendGetsTheSeat) {
    Open();
    for (auto id : {AnastasiasId, TheosId, MosId, MosId}) teams.Invite(matchId, id);
    EXPECT_THAT(Hear(5), ElementsAre("MATCH_JOIN"));
    EXPECT_EQ(last["MATCH_JOIN"]["userId"], Json(MosId));
    EXPECT_EQ(Post("match/start"), 453032);
    EXPECT_THAT(Hear(6), ElementsAre("MATCH_QUIT"));

    TeamUpWithJuniper();
    Post("match/user/info/push");
    EXPECT_THAT(Hear(0.25), IsEmpty());
    EXPECT_THAT(Hear(0.5), ElementsAre("MATCH_USER_INFO_CHANGE"));
    EXPECT_THAT(last["MATCH_USER_INFO_CHANGE"]["users"].Items(), SizeIs(2));
    Ask("DELETE", "match", {{"reason", "kickout"}, {"userId", std::to_string(JunipersId)}});
    EXPECT_THAT(Hear(2), IsEmpty());
    EXPECT_THAT(Seats(), SizeIs(1));
}

TEST_F(ZorvikTeamsTest, ASaveKeepsItsPartnersSeatAndIsUsedUpByTheFight) {
    Say("user veteran");
    Open({{"playId", User().saves.at(0).playId}});
    EXPECT_EQ(Seats().at(0)["joinStatus"], Json(1));
    EXPECT_EQ(Seats().at(1)["joinStatus"], Json(0));
    EXPECT_EQ(Post("archive/start"), 453032);
    teams.Invite(matchId, MosId);
    TeamUpWithJuniper();
    teams.Partner().Leave();
    EXPECT_THAT(Hear(0), ElementsAre("PARTNER_PREPARE_STATUS", "MATCH_QUIT"));
    EXPECT_EQ(Seats().at(1)["joinStatus"], Json(0));

    TeamUpWithJuniper();
    StartAndEnter("archive/start");
    EXPECT_EQ(fights.at(0).save.value().levelId, "102");
    EXPECT_THAT(User().saves, IsEmpty());
    EXPECT_THAT(User().today.tries, IsEmpty());
    teams.OnFightEnded(fights[0], {});
    EXPECT_EQ(Get("match/sync", {{"action", "gameOver"}})["playId"], Json(""));
}

TEST_F(ZorvikTeamsTest, AStrangerStaysOnlyAfterAWinAndTriesRunOut) {
    Say("user veteran");
    Open({{"levelId", "202"}});
    StartAndEnter();
    teams.OnFightEnded(fights.at(0), {.won = true});
    EXPECT_THAT(Hear(30), IsEmpty());
    EXPECT_EQ(Seats("gameOver").at(1)["isPrepare"], Json(0));
    EXPECT_THAT(Hear(3.5), ElementsAre("PARTNER_PREPARE_STATUS"));

    StartAndEnter();
    EXPECT_EQ(fights.at(1).partner.user, fights[0].partner.user);
    EXPECT_NE(fights[1].room.roomId, fights[0].room.roomId);
    teams.OnFightEnded(fights[1], {.won = false});
    EXPECT_THAT(Seats("gameOver"), SizeIs(1));

    StartAndEnter();
    teams.Leave();
    teams.OnFightEnded(fights.at(2), {.won = true});
    auto reopened = Get("match/sync", {{"action", "gameOver"}, {"matchId", ""}});
    EXPECT_EQ(reopened["levelId"], Json("202"));
    EXPECT_EQ(Post("match/start", {{"matchId", reopened["matchId"].AsText()}}), 453105);
}

TEST_F(ZorvikTeamsTest, JuniperHostsChangesTheLevelStartsAndLeaves) {
    Say("win 101");
    JoinJuniper();
    EXPECT_EQ(Seats("join").at(0).AtPath("user.userId"), Json(JunipersId));
    EXPECT_THAT(Hear(3.5), ElementsAre("MATCH_CHANGE"));
    for (auto prepared : {"1", "0"}) Post("match/prepare", {{"prepared", prepared}});
    EXPECT_THAT(Hear(10), IsEmpty());
    EXPECT_EQ(Post("match/start"), 453107);
    Post("match/prepare", {{"prepared", "1"}});
    EXPECT_THAT(Hear(4), ElementsAre("MATCH_SUCCESS"));
    EXPECT_EQ(Post("match/prepare", {{"prepared", "0"}}), 453034);
    Enter();
    EXPECT_THAT(Hear(60), IsEmpty());
    EXPECT_EQ(fights.at(0).levelId, "102");
    EXPECT_FALSE(fights[0].userIsFirst);

    teams.OnFightEnded(fights[0], {});
    Seats("gameOver");
    EXPECT_THAT(Hear(11), ElementsAre("MATCH_QUIT"));
    EXPECT_EQ(last["MATCH_QUIT"]["reson"], Json(2));
    EXPECT_EQ(Post("match/join"), 453021);
}

TEST_F(ZorvikTeamsTest, ARoomIsLostByIdlingOrGoingOffLineButASearchIsNot) {
    JoinJuniper();
    EXPECT_THAT(Hear(46), ElementsAre("MATCH_QUIT"));
    EXPECT_EQ(last["MATCH_QUIT"]["userId"], Json(world->settings.user.userId));

    matchId = teams.InviteUser().matchId;
    Wait(61);
    EXPECT_EQ(Post("match/join"), 453021);

    for (bool searches : {false, true}) {
        Open();
        if (searches) Post("match/start");
        world->host.SetOnline(false);
        world->host.SetOnline(true);
        EXPECT_EQ(Ask("GET", "match/sync").number, searches ? 0 : 453021);
    }
    world->host.common.isRealName = false;
    EXPECT_EQ(Post("match", {{"levelId", "101"}}), 100021);
}

} // namespace
} // namespace StandIns::CatBand
