#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/RedPointNodeDefine.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeService.h"
#include "Zorvik/Testing/ZorvikFixture.h"

namespace Zorvik {
namespace {

using enum ZorvikDefines::EnumMBTIType;
using Newbie = ZorvikDefines::EnumNewbieType;

// Starts the game as a veteran before it takes the model, so each test begins with a lobby that
// has been loaded once.
struct HomeDataTest : ZorvikFixture {
    void SetUp() override {
        StartAsVeteran();
        home = Game::Model<ZorvHomeModel>();
    }
    const DB_StageData& Stage(ZorvikDefines::EnumMBTIType camp) const {
        // The camp must be in the list, as the entry found is dereferenced at once.
        return *std::ranges::find(home->StageDataList(), camp, &DB_StageData::EnumMbtiType);
    }
    ZorvHomeResponse Reply() { return Run<RequestHomeDataCommand>(None, false).Value(); }

    Held<ZorvHomeModel> home;
};

} // namespace

TEST_F(HomeDataTest, JoiningACampPutsThePlayersCatOnItsStageAlone) {
    ASSERT_TRUE(Run<PostFactionCommand>(ENFP).IsSuccess());
    EXPECT_EQ(Requests("faction").back().Text("factionId"), "enfp");
    ASSERT_EQ(home->StageDataList().size(), 16);
    EXPECT_TRUE(std::ranges::is_sorted(home->StageDataList(), {}, &DB_StageData::RankNum));

    // ISTJ is given ENFP's rank below, to show that a camp is told by its id and not by its rank.
    int rank = Stage(ENFP).RankNum;
    auto self = home->UserInfoData().user;
    // Two winners are sent, the player and user 77. The player's own entry is left out of the
    // camp's cats, so 2 - 1 = 1 remains.
    home->UpdateCampData({rank, "istj", 2, {{{self, "C_001"}, {{.userId = 77}, "C_002"}}}}, false);
    ASSERT_TRUE(Stage(ENFP).UserCatActorData);
    EXPECT_FALSE(Stage(ISTJ).UserCatActorData) << "an equal rank is not the same camp";
    ASSERT_EQ(Stage(ISTJ).DbCatActorDataList.size(), 1);
    EXPECT_EQ(Stage(ISTJ).DbCatActorDataList[0].UserData.userId, 77);
}

TEST_F(HomeDataTest, AChangeOfCampWhoseAnswerIsLostIsShownAsItIs) {
    AllowError("PostFactionCommand");
    // The order counts: the first round really joins ENFP, and the second then wishes for ISTJ and
    // must find ENFP still in place.
    for (bool arrives : {true, false}) {
        auto wished = arrives ? ENFP : ISTJ;
        if (arrives)
            world.server.replies.Inject("/v3/api/zorvik/faction", {.damaged = true}, 1);
        else
            world.server.Fail("/v3/api/zorvik/faction", {504, "Busy"});
        EXPECT_EQ(Run<PostFactionCommand>(wished).IsSuccess(), arrives);
        EXPECT_EQ(home->UserInfoData().SelfCampType(), ENFP);
    }
}

TEST_F(HomeDataTest, ACampKeepsItsPassesUntilAReplyTellsOfThem) {
    home->UpdateCampData({3, "istj", 12}, false);
    // Without a list of winners the 0 is not believed: the rank moves from 3 to 5, and the 12
    // passes stay.
    home->UpdateCampData({5, "istj", 0}, false);
    EXPECT_EQ(Stage(ISTJ).PassCatNum, 12);
    EXPECT_EQ(Stage(ISTJ).RankNum, 5);
    // An empty list is still a list, so this time the 0 counts.
    home->UpdateCampData({5, "istj", 0, std::vector<PassUserInfo>()}, false);
    EXPECT_EQ(Stage(ISTJ).PassCatNum, 0);
}

TEST_F(HomeDataTest, AnUnknownCampFailsItsRequestAndSpoilsNoOther) {
    // The id is sent as "xxxx" but looked up in capitals, and so the error names "XXXX".
    ExpectError("XXXX");
    auto reply = Reply();
    reply.factionRanks.push_back({17, "xxxx"});
    // A mark to show whether a failing update leaves anything behind: the new level must not get
    // into the model when a camp is bad.
    reply.maxLevel = "99";
    EXPECT_THROW(home->UpdateHomeModel(reply, None, true), Error);
    EXPECT_NE(home->MaxLevel(), "99");

    // Gives the unknown camp whatever camp is asked for, so the request for ISTJ fails on the
    // reply.
    world.server.On("GET", "/v3/api/zorvik/faction", [&](auto&) { return reply.factionRanks.back(); });
    EXPECT_EQ(Run<GetFactionDataCommand>(ISTJ, true).ErrorCode(), -1);
    Reply();
    // Still 16: the bad camp has not been added as a seventeenth.
    EXPECT_EQ(home->StageDataList().size(), 16);
}

TEST_F(HomeDataTest, DevelopersAreToldWhereTheNextTablesLie) {
    world.server.On("GET", "/v3/api/zorvik/debug/mock/updated/config",
                    [](auto&) { return ZorvikUpdatedConfigResponse{"https://example.com/next"}; });
    EXPECT_EQ(Await(Game::Service<ZorvHomeService>()->GetConfigTable()).configUrl, "https://example.com/next");
}

TEST_F(HomeDataTest, FinishingTheGuideIsToldOnce) {
    auto reply = Reply();
    struct Step {
        int isNewbie;
        const char* maxLevel;
        Newbie state;
        bool tip;
    };
    // Each reply meets the state that the one before it left. Going from 1 to 2 finishes the guide
    // and earns the tip; the second 2 in a row changes nothing and earns none.
    for (auto step : {Step{0, "3", Newbie::Unfinished, false},
                      {1, "5", Newbie::FinishedWithPassAnyLevel, false},
                      {2, "0", Newbie::Finished, true},
                      {2, "", Newbie::Finished, false}}) {
        reply.isNewbie = step.isNewbie;
        reply.maxLevel = step.maxLevel;
        home->UpdateHomeModel(reply, None, false);
        EXPECT_EQ(home->IsNewbie(), step.state);
        EXPECT_EQ(home->CostPopGuideFinishedTip(), step.tip);
    }
}

TEST_F(HomeDataTest, AFailedHomeIsEmptyUntilATrySucceeds) {
    // Two refusals use up the first request and the first retry, so the second tap on the button
    // is the one that succeeds.
    Refuse("home", 2);
    int count = home->RequestCount();
    auto request = Game::Command<RequestHomeDataCommand>()->Execute(None, false);
    hand.See("Retry");
    EXPECT_EQ(home->RequestCount(), count + 1);
    EXPECT_FALSE(home->IsRequestHomeSuccess);
    EXPECT_TRUE(home->SelfStageDataList().empty());
    for (int i = 0; i < 2; ++i) {
        hand.Wait(1);
        hand.Tap("Retry");
    }
    EXPECT_TRUE(Await(request).IsSuccess());
    // The empty lobby counts once and the real one once. The refused retry in between adds
    // nothing, because the default is set only after the first failure.
    EXPECT_EQ(home->RequestCount(), count + 2);
    EXPECT_FALSE(home->SelfStageDataList().empty());
    EXPECT_FALSE(home->CostPopGuideFinishedTip()) << "a failure is no skipped guide";
}

TEST_F(HomeDataTest, TheRedDotsRefreshTellsOnlyOfOtherCats) {
    auto reply = Reply();
    // The reply is captured by reference, so the changes made below reach the later requests.
    world.server.On("GET", "/v3/api/zorvik/home", [&](auto&) { return reply; });
    reply.notice.achievement = 1;
    Run<GetHomeRedPointCommand>();
    EXPECT_EQ(Game::Model<RedPointModel>()->GetNode(RedPointNodeDefine::ZorvHome_Achievement)->GetNum(), 1);
    // The cats are the same as before, so a new dot alone must not refresh the player's stage.
    EXPECT_EQ(home->OnSelfStageRefresh.Value(), 0);

    reply.userInfo->catIds = {"C_004", "C_002"};
    Run<GetHomeRedPointCommand>();
    EXPECT_EQ(home->OnSelfStageRefresh.Value(), 1);
    EXPECT_EQ(home->SelfStageDataList().at(0).CatSkinTableId, "C_004");
}

TEST_F(HomeDataTest, ALateRefreshOfTheRedDotsUndoesNothingNewer) {
    // The home's own refreshes have ended by then.
    hand.Wait(2);
    auto reply = Reply();
    world.server.On("GET", "/v3/api/zorvik/home", [&](auto&) { return reply; });
    // Starts a refresh whose reply says 1 but arrives two seconds late. The half second lets the
    // server make up that reply before task goes back to 0 for whatever is asked next.
    auto refreshLate = [&] {
        reply.notice.task = 1;
        world.server.replies.Inject("/v3/api/zorvik/home", {.lateSeconds = 2}, 1);
        Forget(Game::Command<GetHomeRedPointCommand>()->Execute());
        hand.Wait(0.5);
        reply.notice.task = 0;
    };
    auto dots = [] { return Game::Model<RedPointModel>()->GetNode(RedPointNodeDefine::ZorvHome_DailyTasks)->GetNum(); };

    refreshLate();
    Run<GetHomeRedPointCommand>();
    // Three seconds are enough for the late reply to arrive, and it must not set the dot to 1
    // again.
    hand.Wait(3);
    EXPECT_EQ(dots(), 0);
    refreshLate();
    // A full fetch of the home overtakes the late refresh just as a second refresh does.
    Reply();
    hand.Wait(3);
    EXPECT_EQ(dots(), 0);
    refreshLate();
    home->SetOwnCat("C_004");
    hand.Wait(3);
    // The late reply still carries the cat from before, so here the cat is checked and not the
    // dot.
    EXPECT_EQ(home->UserInfoData().catId, "C_004");
}

TEST_F(HomeDataTest, ComingBackFetchesTheCampOnlyAfterAChange) {
    // The home first asks for the camp that it shows.
    hand.Wait(2);
    // Gives the model INTP's data first, so that the return below has no need to ask for a camp.
    Run<GetFactionDataCommand>(INTP, false);
    world.server.ClearRequests();
    Run<ReturnHomeViewCommand>(true);
    // The command does not wait for showing the home, so requests made by that need a moment to
    // appear.
    hand.Wait(0.5);
    EXPECT_EQ(Requests("home").size(), 1);
    EXPECT_TRUE(Requests("faction").empty());

    // Marks the home as stale, which sends the next return through the full refresh and makes it
    // ask for the camp again.
    home->SetNextRefreshData(true);
    Run<ReturnHomeViewCommand>(true);
    hand.Wait(0.5);
    EXPECT_FALSE(Requests("faction").empty());
}

} // namespace Zorvik
