/*
 * Tests the stored records, the daily tasks and the postcard album through their public methods.
 * Days and times are passed in, so nothing waits for a clock. Where a state must outlast a
 * restart, it goes through JSON and back before the test goes on.
 */
#include "engine/core/Json.h"
#include "standins/games/quillmarsh/rules/DailyTasks.h"
#include "standins/games/quillmarsh/rules/Postcards.h"
#include "standins/games/quillmarsh/rules/SavedGame.h"
#include <gtest/gtest.h>

namespace StandIns::Marsh {
namespace {

// As after a restart.
template <class T> T Reread(const T& kept) { return ReadJson<T>(WriteJson(kept)); }

// The status picks its sign by number: ! can be claimed, ? can't yet, x is claimed. So "2!5" is
// chore 2, ready, with 5 done.
std::string Summary(const DailyTasks& tasks) {
    std::string text;
    for (auto& task : tasks.List())
        text += std::to_string(int(task.chore)) + " !?x"[int(task.status)] + std::to_string(task.done) + ' ';
    return text;
}

PostRound RoundAt(int64_t seconds, int64_t day = 1) { return {7, seconds * 1000, day, {21, 22, 23}}; }

TEST(MarshSavedGame, AnOvertakenPostIsNotStored) {
    SavedGame saved;
    EXPECT_TRUE(saved.Store(RecordKey::BaseData, R"({"TotalDataVersion": 5, "Version": 9})"));
    EXPECT_TRUE(saved.Store(RecordKey::KeyItems, R"({"Version": 2})"));
    // Base data go by TotalDataVersion: 4 is older than the stored 5, though Version rises from 9
    // to 10.
    EXPECT_FALSE(saved.Store(RecordKey::BaseData, R"({"TotalDataVersion": 4, "Version": 10})"));
    EXPECT_FALSE(saved.Store(RecordKey::KeyItems, R"({"Version": 1})"));
    // An equal version replaces the text. Its odd spaces show below that the text is kept letter
    // by letter.
    EXPECT_TRUE(saved.Store(RecordKey::KeyItems, R"({ "Version": 2, "Items": [] })"));
    // The first two can't be parsed, the next two are no objects, and the last has a version that
    // is no number. The checks below show that the failures left the stored texts alone.
    for (auto broken : {"", "{", "null", "[]", R"({"Version": "many"})"})
        EXPECT_THROW(saved.Store(RecordKey::KeyItems, broken), JsonError) << broken;

    EXPECT_EQ(Reread(saved).Text(RecordKey::BaseData), R"({"TotalDataVersion": 5, "Version": 9})");
    EXPECT_EQ(Reread(saved).Text(RecordKey::KeyItems), R"({ "Version": 2, "Items": [] })");
}

TEST(MarshDailyTasks, CountUpToTheirGoalAndStartAfreshEachDay) {
    DailyTasks tasks;
    tasks.Visit(1);
    tasks.Count(Chore::PassLevels, 7);
    tasks.Count(Chore::PlayAWhile, 150);
    tasks.Count(Chore::PlayAWhile, 149);
    tasks.Count(Chore::PlayAWhile, -500);
    EXPECT_TRUE(tasks.Claim(1));
    tasks = Reread(tasks);
    tasks.Visit(1);
    EXPECT_EQ(Summary(tasks), "2!5 3?4 4?0 5?0 6?0 1x1 ");
    // 1 is already claimed, 3 is short of its goal, and the list has no 7 or -1.
    for (int notReady : {1, 3, 7, -1}) EXPECT_FALSE(tasks.Claim(notReady)) << notReady;

    tasks.Visit(2);
    EXPECT_EQ(Summary(tasks), "1!1 2?0 3?0 4?0 5?0 6?0 ");
}

TEST(MarshDailyTasks, ClaimingAllTakesOnlyWhatWasShown) {
    DailyTasks tasks;
    tasks.Visit(1);
    tasks.Count(Chore::SeeCharts);
    tasks.MarkListed();
    // Counted after the list was marked, so claiming all must leave this one ready.
    tasks.Count(Chore::SendPostcard);
    EXPECT_TRUE(tasks.Claim(DailyTasks::ClaimAll));
    EXPECT_EQ(Summary(tasks), "4!1 2?0 3?0 6?0 1x1 5x1 ");
    EXPECT_FALSE(tasks.Claim(DailyTasks::ClaimAll)) << "a second tap would be credited twice";
}

TEST(MarshPostcards, ASeriesOfWonCardsIsClaimedOnce) {
    PostcardAlbum album;
    // Received cards must not count towards a series, however many there are.
    for (int gift = 0; gift < 60; ++gift) album.ExpectCard(RoundAt(0));
    album.Deliver(RoundAt(0));
    for (int number : {1, 1, 2}) album.Win({2, number});
    EXPECT_EQ(album.Collected(2), 2);
    EXPECT_FALSE(album.Claim(2));

    // The third card is sent off at once and still completes the series.
    EXPECT_TRUE(album.Send(album.Win({2, 3}), 21, RoundAt(0)));
    EXPECT_TRUE(album.Claim(2));
    EXPECT_FALSE(Reread(album).Claim(2));
    EXPECT_EQ(album.Award(1), SeriesAward::NotEarned);
}

TEST(MarshPostcards, ASentCardIsAnsweredByTheSameFriend) {
    PostcardAlbum album;
    int first = album.Win({1, 1}), second = album.Win({1, 1});
    EXPECT_FALSE(album.Send(first, 99, RoundAt(100)));
    EXPECT_TRUE(album.Send(first, 22, RoundAt(100)));
    EXPECT_FALSE(album.Send(first, 22, RoundAt(100)));
    EXPECT_FALSE(album.Open(second));
    EXPECT_EQ(album.OwnCopies({1, 1}).front().id, second);

    // Sent at 100 seconds, the card is answered 20 to 40 seconds later: 119 is too early, 140 late
    // enough.
    EXPECT_TRUE(album.Deliver(RoundAt(119)).empty());
    album = Reread(album);
    auto arrived = album.Deliver(RoundAt(140));
    ASSERT_EQ(arrived.size(), 1);
    EXPECT_EQ(arrived[0].postmark.friendId, 22);
    EXPECT_FALSE(album.Send(arrived[0].id, 22, RoundAt(140)));
    EXPECT_EQ(album.Count(CopyStatus::Unopened), 1);
    EXPECT_TRUE(album.Open(arrived[0].id) && album.Open(arrived[0].id));
    EXPECT_EQ(album.Count(CopyStatus::Unopened), 0);
}

TEST(MarshPostcards, EachLaterDayBringsOneCard) {
    PostcardAlbum album;
    // Returning from day 5 to 6 brings nothing, and the three days up to 9 bring just one card.
    for (auto [day, cards] : {std::pair{5, 0u}, {5, 0}, {6, 1}, {6, 0}, {5, 0}, {6, 0}, {9, 1}})
        EXPECT_EQ(album.Deliver(RoundAt(0, day)).size(), cards) << day;
}

TEST(MarshPostcards, ReceivedCardsComeInPagesNewestFirst) {
    PostcardAlbum album;
    album.Win({1, 1});
    for (int gift = 0; gift < 45; ++gift) album.ExpectCard(RoundAt(0));
    album.Deliver(RoundAt(0));
    // The won card has id 1, the received ones 2 to 46. The pages run from 46 to 27, 26 to 7 and 6
    // to 2, so the last has five.
    for (auto [lastId, first, size] : {std::tuple{0, 46, 20u}, {27, 26, 20}, {7, 6, 5}}) {
        auto page = album.ReceivedPage(lastId);
        ASSERT_EQ(page.size(), size);
        EXPECT_EQ(page.front().id, first);
    }
}

} // namespace
} // namespace StandIns::Marsh
