/*
 * Plays a user's days against the lobby by its own requests and checks answers, refusal codes and
 * the record behind them. The struct's helpers send a request and return its code, where 0 is
 * success, or return the answer itself. Say drives the fights by typed commands, and JumpDays
 * moves the calendar so that skins, awards and saves run out at once. Steps build on each other:
 * balances and flags carry over within a test.
 */
#include "standins/games/zorvik/LobbyFixture.h"
#include <set>

namespace StandIns::CatBand {
namespace {

using namespace testing;

struct ZorvikLobbyTest : LobbyFixture {
    int Buy(const char* product, const char* currency, int price, int days = 0, int number = 1) {
        return Post("product", {{"productId", product},
                                {"number", std::to_string(number)},
                                {"currency", currency},
                                {"price", std::to_string(price)},
                                {"duration", std::to_string(days)}});
    }
    int Wear(const char* decoration) { return Post("/api/user/decorations/apply", {{"decorationId", decoration}}); }
    Json Cats() { return Get("illustrations", {{"type", "cat"}}); }
    int Claim(const char* ids) { return Post("task/rewards/receive", {{"taskId", ids}}); }
    int Join(const std::string& camp) { return Post("faction", {{"factionId", camp}}); }
    std::string Home(const char* path) { return Get("home").AtPath(path).AsText(); }
};

TEST_F(ZorvikLobbyTest, ANewUsersEveningIsStillThereAtTheNextStart) {
    EXPECT_EQ(Home("isNewbie"), "0");
    EXPECT_EQ(Home("maxLevel"), "");
    EXPECT_NE(Home("trtcConfig.userSig"), "");
    Post("newbie/finish", {{"status", "finished"}});
    Post("newbie/finish", {{"status", "skip"}});
    // One completed task is enough for success: t1 pays its 50 fish, while t2 still lacks its two
    // fights and pays nothing.
    EXPECT_EQ(Claim("t1,t2"), 0);
    EXPECT_EQ(Claim("t1"), 453104);
    EXPECT_EQ(Buy("P_005", "driedFish", 300), 0);
    EXPECT_EQ(Home("userInfo.catId"), "C_001");
    EXPECT_EQ(Home("notice"), R"({"task":0,"achievement":0,"gallery":1})");
    // The first look shows the cat as new and clears the flag, so isNew and the gallery notice are
    // 0 after the restart.
    EXPECT_EQ(Cats()["illustrations"].Items().at(1)["isNew"], Json(1));
    EXPECT_EQ(Wear("102"), 0);
    Say("win 101");

    Restart();
    EXPECT_EQ(Home("isNewbie"), "2");
    EXPECT_EQ(Home("maxLevel"), "1");
    EXPECT_EQ(Home("userInfo.catIds"), R"(["C_001","C_002"])");
    EXPECT_EQ(Home("notice"), R"({"task":1,"achievement":1,"gallery":0})");
    EXPECT_EQ(Cats()["illustrations"].Items().at(1).Write(),
              R"({"id":"C_002","decorationId":102,"status":"using","isNew":0,"expireTime":0})");
    EXPECT_EQ(Cats()["outfits"]["cards"].Items().at(0).Write(), R"({"cardType":"sing","outfitId":"O_101","bonus":5})");
    EXPECT_EQ(Get("match/home")["dailyFirstClean"], Json(1));
    EXPECT_EQ(Claim("c1"), 0);
    // 300 at the start, plus 50 for t1, less 300 for P_005, plus 100 for c1.
    EXPECT_EQ(User().fish, 150);
}

TEST_F(ZorvikLobbyTest, CampsHaveOneRankEachAndEmptyAtMidnight) {
    auto camps = Get("home")["factionRanks"].Items();
    std::set<std::string> names;
    for (auto& camp : camps) {
        names.insert(camp["factionId"].AsText());
        // The set grows with each new name, so its size is the expected rank; a camp listed twice
        // would fail here.
        EXPECT_EQ(camp["rank"], Json(int(names.size())));
    }
    EXPECT_EQ(names.size(), 16);
    EXPECT_EQ(Get("faction", {{"factionId", "none"}})["factionId"], camps[0]["factionId"]);

    auto fifth = camps[4]["factionId"].AsText();
    Join(fifth);
    Say("win");
    auto stage = Get("faction", {{"factionId", fifth}});
    EXPECT_EQ(stage["rank"], Json(5));
    EXPECT_EQ(Home("userInfo.factionRank"), "5");
    // Fits 478 others and the user's own win: at 20:00, Passes gives 2 * (1200 - 5) / 5 = 478 on
    // rank 5.
    EXPECT_EQ(stage["passUserNum"], Json(479));
    EXPECT_THAT(stage["passUsers"].Items(), SizeIs(7));

    world->calendar.JumpDays(1);
    EXPECT_EQ(Home("userInfo.todayPass"), "0");
    auto home = Get("home");
    for (auto& camp : home["factionRanks"].Items()) {
        EXPECT_EQ(camp["passUserNum"], Json(0));
        EXPECT_TRUE(camp["passUsers"].IsArray());
    }
}

TEST_F(ZorvikLobbyTest, TheCampChangesOnceAWeekAfterTheFirstChoice) {
    EXPECT_EQ(Join("none"), ApiError::BadRequest);
    EXPECT_EQ(Join("enfp"), 0);
    EXPECT_EQ(Join("intj"), 0);
    EXPECT_EQ(Join("intj"), 0);
    EXPECT_EQ(Home("isChangeFaction"), "0");
    world->calendar.JumpDays(4);
    EXPECT_EQ(Join("enfp"), 453103);
    world->calendar.JumpDays(1);
    // Five days after the change are enough, so the limit follows a week's boundary and not seven
    // full days.
    EXPECT_EQ(Join("enfp"), 0);
}

TEST_F(ZorvikLobbyTest, ARefusedPurchaseCostsNothing) {
    // ReadOrder refuses the next orders before anything is paid: an unknown product, a wrong
    // price, no currency, no offer for 7 days, a number outside 1 to 99, two of a skin, and a
    // price of 0.
    EXPECT_EQ(Buy("P_099", "gold", 2), 453102);
    EXPECT_EQ(Buy("P_001", "gold", 1), 453102);
    EXPECT_EQ(Buy("P_001", "", 0), 453102);
    EXPECT_EQ(Buy("P_001", "gold", 2, 7), 453102);
    for (int number : {-1, 0, 100}) EXPECT_EQ(Buy("P_001", "gold", 2, 0, number), 453102);
    EXPECT_EQ(Buy("P_005", "gold", 30, 0, 2), 453102);
    EXPECT_EQ(Buy("P_008", "gold", 0), 453102);
    // These orders are valid but too dear: 51 * 2 = 102 gold against 100, and 16 * 20 = 320 fish
    // against 300.
    EXPECT_EQ(Buy("P_001", "gold", 2, 0, 51), 450003);
    EXPECT_EQ(Buy("P_001", "driedFish", 20, 0, 16), 453101);
    EXPECT_EQ(Wear("102"), 900019);

    EXPECT_EQ(Buy("P_005", "gold", 30), 0);
    EXPECT_EQ(Buy("P_005", "gold", 30), 453102);
    // 35 * 2 = 70 uses up what the skin's 30 left of 100, which works only if the refused orders
    // took nothing.
    EXPECT_EQ(Buy("P_001", "gold", 2, 0, 35), 0);
    auto shop = Get("products");
    EXPECT_EQ(shop["gold"], Json(0));
    EXPECT_EQ(shop["driedFish"], Json(300));
    EXPECT_THAT(shop["products"].Items(), SizeIs(14));
    EXPECT_EQ(shop["products"].Items()[0].Write(),
              R"({"productId":"P_001","itemType":6,"itemId":"10002","isAcquired":0,"totalNumber":37,"duration":0})");
}

TEST_F(ZorvikLobbyTest, ATimedSkinRunsLongerRunsOutOrLosesItsEnd) {
    // Sets the calendar apart from the real clock, so the expireTime check below fails if an end
    // is sent in calendar time.
    world->calendar.JumpDays(10);
    Buy("P_010", "gold", 10, 1);
    Buy("P_010", "gold", 10, 1);
    Buy("P_006", "gold", 10, 7);
    Buy("P_006", "gold", 40);
    Wear("108");
    auto cats = Cats();
    EXPECT_EQ(cats["illustrations"].Items().at(2)["expireTime"], Json(SystemClock::UnixSeconds() + 2 * 86400));
    EXPECT_EQ(cats["outfits"]["cards"].Items().at(1)["bonus"], Json(10));

    // Eight days outlast the two of P_010 and the seven first bought of P_006, but the later
    // purchase without a duration keeps C_003.
    world->calendar.JumpDays(8);
    EXPECT_EQ(Home("userInfo.catId"), "C_001");
    EXPECT_EQ(Home("userInfo.catIds"), R"(["C_001","C_003"])");
    EXPECT_EQ(Wear("108"), 900019);
}

TEST_F(ZorvikLobbyTest, TheDaysAwardsHoldUntilMidnightAndThenAreLost) {
    auto awardOf = [&](int wins) { return Get("tasks")["challengeTasks"].Items().at(wins - 1)["awards"].Items()[0]; };
    for (int win = 0; win < 5; ++win) Say("win");
    // c4 is named twice and paid once, as ClaimTasks goes through the tasks and not through the
    // ids.
    EXPECT_EQ(Claim("c2,c4,c4,c5"), 0);
    EXPECT_EQ(User().Stock(Hammer), 3);
    // Still O_301 although the user now owns it, because the awards are fixed when the day begins.
    // The next day moves on to O_302.
    EXPECT_EQ(awardOf(4)["itemId"], Json("O_301"));
    EXPECT_EQ(awardOf(5)["title"], Json("Carol"));
    EXPECT_EQ(Get("tasks")["tasks"].Items().at(1)["progress"], Json(2));
    EXPECT_EQ(Wear("221"), 0);

    world->calendar.JumpDays(1);
    EXPECT_EQ(Claim("c1"), 453104);
    EXPECT_EQ(awardOf(4)["itemId"], Json("O_302"));
    EXPECT_EQ(awardOf(5)["number"], Json(300));
}

TEST_F(ZorvikLobbyTest, TheNewestChallengeIsTheLastOpenLevel) {
    Say("win 101");
    auto levels = Get("match/home")["levels"].Items();
    Names open, limited;
    for (auto& level : levels) {
        if (level["isUnlocked"] == Json(1)) open.push_back(level["levelId"].AsText());
        if (level.Has("surplusChallengeTimes")) limited.push_back(level["levelId"].AsText());
    }
    EXPECT_THAT(levels, SizeIs(14));
    EXPECT_THAT(open, ElementsAre("201", "101", "102"));
    EXPECT_THAT(limited, ElementsAre("202"));
}

TEST_F(ZorvikLobbyTest, ASaveRunsOutAsALostFight) {
    Say("user veteran");
    // The damage done so far decides which stage of the boss the list shows.
    Zorvik().backstage.Change([](Profile& user) { user.saves[0].totalDamage = 400; });
    world->calendar.JumpDays(3);
    auto save = Get("archives")["list"].Items().at(0);
    EXPECT_EQ(save.AtPath("boss.stageId"), Json("BS_102_2"));
    EXPECT_EQ(save["users"].Items().at(1)["nickname"], Json("Juniper"));
    EXPECT_LT(save["updateTime"].As<int64_t>(), SystemClock::UnixMilliseconds() - 2 * Calendar::DayMs);

    world->calendar.JumpDays(1);
    // The save outlasts three days but not the fourth. It then leaves the list, can't be loaded
    // and counts as a lost fight.
    EXPECT_THAT(Get("archives")["list"].Items(), IsEmpty());
    EXPECT_EQ(Post("match", {{"playId", save["playId"].AsText()}}), 453038);
    EXPECT_THAT(User().pastFights, ElementsAre(testing::Field(&PastFight::won, false)));
}

} // namespace
} // namespace StandIns::CatBand
