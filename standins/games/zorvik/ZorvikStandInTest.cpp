#include "standins/games/zorvik/LobbyFixture.h"

namespace StandIns::CatBand {
namespace {

using namespace testing;
using ZorvikStandInTest = LobbyFixture;

TEST_F(ZorvikStandInTest, TheVeteransSaveIsLoadedReenteredAndRunAwayFrom) {
    Say("user veteran");
    // The id is copied now, to be compared after the save has gone into a fight.
    auto playId = User().saves.at(0).playId;
    matchId = DataOf(Ask("POST", "match", {{"playId", playId}}))["matchId"].AsText();
    Zorvik().teams.Invite(matchId, Juniper().UserId());
    Wait(3);
    Say("partner ready");
    EXPECT_EQ(Post("archive/start"), 0);
    EXPECT_EQ(Hear(2).back(), "MATCH_SUCCESS");
    auto roomId = last["MATCH_SUCCESS"]["roomId"].AsText();
    Post("room/members", {{"roomId", roomId}});
    EXPECT_THAT(Hear(1.5), ElementsAre("GAME_START"));
    EXPECT_EQ(last["GAME_START"].AtPath("baseInfo.play.playId"), Json(playId));

    auto start = world->host.startParameters.at(GameName);
    world->host.common.resourcesAreCurrent = false;
    // While the fight runs, the start parameters name its room even with resources that are not
    // current.
    EXPECT_EQ(start(), R"({"roomId":)" + roomId + R"(,"isInterceptReEnterRoom":1})");

    Ask("DELETE", "play", {{"roomId", roomId}, {"reason", "runaway"}});
    Wait(1);
    EXPECT_TRUE(User().pastFights.at(0).ranAway);
    // Running away leaves a past fight behind but does not count among today's.
    EXPECT_EQ(User().today.fights, 0);
    EXPECT_EQ(Ask("GET", "match/sync").number, 453021);
}

TEST_F(ZorvikStandInTest, AFightThatTheAppsEndHasCutOffIsNamedOnceAndIsLost) {
    Say("duel 101");
    int roomId = Zorvik().fights.TakeRoomToReenter();
    Restart();
    EXPECT_EQ(Zorvik().fights.TakeRoomToReenter(), roomId);
    // Taking the room uses it up, so a second call gives 0.
    EXPECT_EQ(Zorvik().fights.TakeRoomToReenter(), 0);
    EXPECT_EQ(Ask("GET", "sync/play", {{"roomId", std::to_string(roomId)}}).number, 453007);
    ASSERT_EQ(User().pastFights.size(), 1);
    EXPECT_EQ(User().pastFights[0].levelId, "101");
}

TEST_F(ZorvikStandInTest, ASaveWhoseFightIsCutOffStandsInItsOldPlaceAgain) {
    Say("user veteran");
    auto change = [&](auto with) { Zorvik().backstage.Change(with); };
    change([](Profile& user) {
        // Three copies of one save, told apart by ids "0" to "2", with times that fall by one from
        // place to place.
        user.saves.resize(3, user.saves.at(0));
        for (int place : {0, 1, 2}) {
            user.saves[place].playId = std::to_string(place);
            user.saves[place].time -= place;
        }
    });
    // Comparing the whole list as text checks order and contents together.
    auto saves = WriteJson(User().saves);
    auto begin = [&](const std::string& playId) {
        auto& backstage = Zorvik().backstage;
        auto pairing = backstage.Pair("102", backstage.Person(Juniper().UserId()));
        pairing.save = *User().FindSave(playId);
        change([&](Profile& user) { user.BeginFight(pairing); });
        Zorvik().fights.Begin(pairing);
        // BeginFight has taken the save out of the list, so two of the three remain.
        EXPECT_THAT(User().saves, SizeIs(2));
    };

    // "1" comes twice to show that a restored save can be cut off and restored again; "2" tries
    // the last place.
    for (auto playId : {"1", "1", "2"}) {
        begin(playId);
        Restart();
        // Unlike the duel above, a fight from a save offers no room to reenter: the save comes
        // back instead.
        EXPECT_EQ(Zorvik().fights.TakeRoomToReenter(), 0);
        EXPECT_EQ(WriteJson(User().saves), saves);
    }
    begin("0");
    // Here a new fight cuts the old one off, without a restart, and no loss is written down.
    Say("duel 101");
    EXPECT_EQ(WriteJson(User().saves), saves);
    EXPECT_THAT(User().pastFights, IsEmpty());

    begin("0");
    // A win recorded in the meantime must not hinder the save's return.
    Say("win");
    Restart();
    EXPECT_EQ(Zorvik().fights.TakeRoomToReenter(), 0);
    EXPECT_EQ(WriteJson(User().saves), saves);
}

} // namespace
} // namespace StandIns::CatBand
