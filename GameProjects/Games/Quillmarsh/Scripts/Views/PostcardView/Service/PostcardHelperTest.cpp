/*
 * Drives won postcards from the helper's queue to the server's copies, with requests refused,
 * answers lost and the game restarted on the way. A test hands in wins, waits until the queue has
 * reached the expected state, and then compares the requests made or the copies that the server
 * lists. One test runs the postcard commands without the queue, and the last checks the date texts
 * against a clock that it sets itself.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "engine/io/DateTime.h"

namespace Quillmarsh {
namespace {

using PostcardRequests = QuillmarshFixture;

// The first send, after five seconds, takes 102, which is refused and goes behind the two 101.
// After the restart the queue is 101, 101, 102, hence the four requests. The tutorial gets 101,
// the first card to arrive, and two equal wins must make two copies.
TEST_F(PostcardRequests, WonCardsReachTheServerThroughFailuresAndARestart) {
    StartAtLevel(4);
    Data().GameData().guidePostcardId = 0;
    Data().Save();
    Refuse("postcard/postcard", -1);
    for (int card : {102, 101, 101}) PostcardHelper::SendAttainPostcard(card);
    hand.Wait(5.2);
    EXPECT_EQ(Data().GameData().guidePostcardId, 0);
    Refuse("postcard/postcard", 0);
    Restart();
    hand.WaitUntil([] { return !Data().PostcardData().GetNextFailPostcard(); }, "cards are still waiting", 20);

    std::vector<int64_t> sent;
    for (auto& request : Requests("postcard/postcard")) sent.push_back(request.Number("postcardId"));
    EXPECT_THAT(sent, testing::ElementsAre(102, 101, 101, 102));
    EXPECT_EQ(Data().GameData().guidePostcardId, 101);
    EXPECT_EQ(Await(Game::Command<GetPostcardDetailsCommand>()->Execute(0, 101)).Value().list.size(), 2);
}

TEST_F(PostcardRequests, ACardThatTheServerDoesNotKnowHoldsUpNoOther) {
    StartAtLevel(4);
    AllowError("There is no such postcard");
    for (int card : {999, 101}) PostcardHelper::SendAttainPostcard(card);
    hand.WaitUntil([&] { return !ServerUser().album.OwnCopies({1, 1}).empty(); }, "the known card waits", 15);
    hand.Wait(60);
    EXPECT_EQ(Data().PostcardData().GetNextFailPostcard(), 999);
    // At a steady five seconds the 60 seconds would bring about twelve more requests for 999, so
    // fewer than seven in all shows that the pauses grow.
    EXPECT_LT(Requests("postcard/postcard").size(), 7u);
}

TEST_F(PostcardRequests, TheHomeTellsOfAFullSeriesAsSoonAsItsLastCardIsReported) {
    StartAtLevel(10);
    hand.Wait(1);
    // The zero is checked first, so that the 1 below comes from reporting 103.
    EXPECT_EQ(UserRedModel::Ins()->AwardNum.Value(), 0);
    PostcardHelper::SendAttainPostcard(103);
    hand.WaitUntil([] { return UserRedModel::Ins()->AwardNum.Value() == 1; }, "the home does not tell of it", 10);
}

TEST_F(PostcardRequests, AWinWhoseAnswerIsLostMakesOneCopy) {
    StartAtLevel(5);
    for (int card : {102, 101}) {
        // Serves two counts that agree here: the request log outlives Restart, so the second round
        // waits for 2 requests, and the player is expected to hold one 101 already, so that round
        // ends with 2 copies.
        size_t copies = card == 101 ? 1 : 0;
        LoseAnswer("postcard/postcard");
        PostcardHelper::SendAttainPostcard(card);
        hand.WaitUntil([&] { return Requests("postcard/postcard").size() == 1 + copies; }, "nothing is reported", 10);
        Refuse("postcard/details");
        Restart();
        hand.WaitUntil([] { return !Data().PostcardData().GetNextFailPostcard(); }, "the card is still waiting", 15);
        EXPECT_EQ(Await(Game::Command<GetPostcardDetailsCommand>()->Execute(0, card)).Value().list.size(), 1 + copies);
    }
}

TEST_F(PostcardRequests, ARefusedWinIsNotTakenForTheSameCardOfAnotherDevice) {
    StartAtLevel(4);
    Refuse("postcard/postcard");
    PostcardHelper::SendAttainPostcard(101);
    hand.WaitUntil([&] { return Requests("postcard/postcard").size() == 1; }, "nothing is reported", 10);
    hand.Wait(1);
    Await(Game::Command<PostAttainPostcardCommand>()->Execute(101));
    hand.WaitUntil([] { return !Data().PostcardData().GetNextFailPostcard(); }, "the card is still waiting", 10);
    // One copy is from the command above, the other from the queued win. Had the queue taken the
    // command's copy for its own, there would be one.
    EXPECT_EQ(Await(Game::Command<GetPostcardDetailsCommand>()->Execute(0, 101)).Value().list.size(), 2);
}

TEST_F(PostcardRequests, TheCommandsAndTheServerUnderstandEachOther) {
    StartAtLevel(11);
    Say("quillmarsh postcards 2");
    auto series = Await(Game::Command<GetPostcardSeriesCommand>()->Execute()).Value();
    EXPECT_EQ(series.list.at(0).rewardReceive, HttpSeriesListData::RewardReady);
    EXPECT_EQ(Await(Game::Command<GetSeriesDetailCommand>()->Execute(1)).Value().list.size(), 3);
    EXPECT_TRUE(Await(Game::Command<PostGetSeriesAwardCommand>()->Execute(1)).IsSuccess());
    EXPECT_TRUE(Await(Game::Command<PostSendPostcardCommand>()->Execute(1)).IsSuccess());

    auto received = Await(Game::Command<GetPostcardReceiveCommand>()->Execute(0)).Value().list.at(0);
    EXPECT_TRUE(Await(Game::Command<PostPostcardViewCommand>()->Execute(received.id)).IsSuccess());
    auto copy =
        Await(Game::Command<GetPostcardDetailsCommand>()->Execute(received.id, received.postcardId)).Value().list.at(0);
    EXPECT_EQ(copy.status, PostcardStatus::Opened);
    EXPECT_EQ(copy.postInfo.value().user.value().nickname, received.user.nickname);

    EXPECT_TRUE(Await(Game::Command<PostcardDotCommand>()->Execute()).IsSuccess());
    Refuse("postcard/home");
    EXPECT_FALSE(Await(Game::Command<PostcardDotCommand>()->Execute()).IsSuccess());
    // A failed request must leave the counts as they were.
    EXPECT_EQ(UserRedModel::Ins()->ReceiveNum.Value(), 1);
    EXPECT_EQ(UserRedModel::Ins()->AwardNum.Value(), 3);
}

TEST(PostcardHelper, OnlyTodayIsShownAsATime) {
    SystemClock::SetZoneOffsetSeconds(8 * 3600);
    auto at = [](int day, int hour) { return DateTime{2024, 3, day, hour, 5}.UnixMilliseconds(8 * 3600); };
    // It is 12:05 on the 9th here, 04:05 UTC. 00:05 on the 9th is 16:05 UTC on the 8th, yet it
    // must show as a time, so days are compared in the local zone. 23:05 on the 8th is 13 hours
    // back and still gets a date.
    SystemClock::SetUnixMilliseconds(at(9, 12));
    EXPECT_EQ(PostcardHelper::TransformShowDate(at(9, 0)), "00:05");
    EXPECT_EQ(PostcardHelper::TransformShowDate(at(8, 23)), "2024-03-08");
    EXPECT_EQ(PostcardHelper::CardDetailDate("2024-03-08"), "2024/03/08");
    EXPECT_FALSE(PostcardHelper::IsSameDay("never", "never"));
}

} // namespace

} // namespace Quillmarsh
