#include "Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"
#include "Tovrin/Scripts/GameContext/Match/MatchCommands.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Testing/TovrinFixture.h"
#include "foundation/TimeHelper.h"
#include <set>

namespace Tovrin {

TEST(MatchModel, TipsComeHeaviestFirstAndShuffledWithinAWeight) {
    MatchModel match;
    match.SetMatchTips({{5, {"a"}}, {1, {"d"}}, {5, {"b"}}, {3, {"c"}}, {1, {"e"}}});
    std::set<std::string> orders;
    for (int i = 0; i < 200; i++) {
        std::string order;
        for (auto& tip : match.GetMatchTips()) order += tip.tip.cn;
        orders.insert(order);
    }
    // Weight 5 has a and b, 3 has c, 1 has d and e, which gives 2 * 1 * 2 = 4 orders. The set
    // sorts them, so the expected list is alphabetical, and 200 fair draws practically cannot miss
    // one.
    EXPECT_THAT(orders, testing::ElementsAre("abcde", "abced", "bacde", "baced"));
}

TEST(MatchModel, RepeatedMessagesAreReportedAgainAndThoseOfOtherRoomsNot) {
    MatchModel match;
    std::vector<std::string> heard;
    Subscriptions kept;
    kept += match.ConfirmCount().SubscribeChanges([&](int count) { heard.push_back(std::to_string(count)); });
    kept += match.FailedData().SubscribeChanges([&](auto& failure) { heard.push_back(failure.reason); });
    kept += match.IsCancelMatch().SubscribeChanges([&](bool) { heard.push_back("cancel"); });
    match.SetMatchGroupData({.roomId = 8});
    // Room 7 is not the matched room 8, so the first cancel is dropped and only the second is
    // heard. Confirmation and failure are heard both times, though their values are the same.
    for (int i = 0; i < 2; i++) {
        match.SetConfirmData({.confirmUserIds = {1}});
        match.SetMatchFailed("none");
        match.SetCancelMatch({.roomId = 7 + i});
    }
    // Its players count as confirmed too, in the order given: hence the last "2" and the ids 2, 1.
    match.SetSeletElfData({.players = {{.userId = 2}, {.userId = 1}}});
    EXPECT_THAT(heard, testing::ElementsAre("1", "none", "1", "none", "cancel", "2"));
    EXPECT_THAT(match.ConfirmData().confirmUserIds, testing::ElementsAre(2, 1));
}

TEST_F(TovrinFixture, JoiningNeedsAReplyWithTips) {
    Start();
    // An empty list of tips is enough to have joined, while a reply without the list makes the
    // command fail.
    for (auto [reply, ok] : {std::pair(R"({"tips": []})", true), {"{}", false}}) {
        world.server.On("POST", "/v3/api/tovrin/match",
                        [reply](const StandIns::ApiRequest&) { return Json::Parse(reply); });
        EXPECT_EQ(Run<JoinMatchCommand>(7, "id").IsSuccess(), ok);
    }
    EXPECT_EQ(Requests("match").back().Number("joinTime"), 7);
    EXPECT_TRUE(Run<ExitMatchCommand>().IsSuccess());
}

TEST_F(TovrinFixture, TheMatchCommandsTurnFailuresIntoResults) {
    Start();
    auto failWith = [&](int code) {
        for (auto path : {"match", "match/check", "match/confirm"})
            world.server.Fail(std::string("/v3/api/tovrin/") + path, {code, Format("No {}", code)}, -1);
    };
    for (int code : {HttpErrorCode::TicketsNotEnough, HttpErrorCode::Punishment}) {
        failWith(code);
        EXPECT_EQ(Run<MatchCheckCommand>().ErrorCode(), code);
        EXPECT_EQ(Run<ConfirmMatchCommand>(1).Error(), Format("No {}", code));
        EXPECT_EQ(Toast(), "");
    }
    // The loop has left Punishment in force. Joining toasts it, which checking and confirming did
    // not.
    EXPECT_EQ(Run<JoinMatchCommand>(0, "id").ErrorCode(), HttpErrorCode::Punishment);
    EXPECT_EQ(Toast(), "No 443150");
    failWith(500);
    EXPECT_EQ(Run<MatchCheckCommand>().ErrorCode(), 500);
    EXPECT_EQ(Toast(), "No 500");

    // Offline, joining and confirming give -1 and leaving still succeeds, but the check ends as
    // cancelled, so its caller gets an exception instead of a result.
    world.host.SetOnline(false);
    EXPECT_EQ(Run<JoinMatchCommand>(0, "id").ErrorCode(), -1);
    EXPECT_EQ(Run<ConfirmMatchCommand>(1).ErrorCode(), -1);
    EXPECT_TRUE(Run<ExitMatchCommand>().IsSuccess()) << "who stops looking is not kept by a lost answer";
    EXPECT_THROW(Run<MatchCheckCommand>(), CancelledError);
}

} // namespace Tovrin
