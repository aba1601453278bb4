/*
 * Plays short matches through the public calls and checks turns, points, standing teeth and the
 * Errors for refused calls.
 */
#include "standins/games/voskar/SoreTooth.h"
#include "engine/core/Error.h"
#include <gmock/gmock.h>

namespace StandIns::Snapper {
namespace {

// Only the last press may bite, and must.
void PlayRound(SoreTooth& match, std::vector<int> presses) {
    match.BeginRound();
    match.SetSore(presses.back());
    for (int tooth : presses) EXPECT_EQ(match.Press(tooth), tooth == presses.back());
}

TEST(SoreToothTest, TheBittenOneBeginsWithAToothLessAndTwoBitesLose) {
    SoreTooth match;
    // User presses 2, Rival 9 and User 7, so the user is bitten and keeps the turn.
    PlayRound(match, {2, 9, 7});
    EXPECT_EQ(match.Turn(), Side::User);
    EXPECT_EQ(match.Points(Side::Rival), 1);

    PlayRound(match, {2, 9});
    EXPECT_EQ(match.Turn(), Side::Rival);
    EXPECT_FALSE(match.IsOver());
    match.BeginRound();
    // 7 and 9 were pulled by the two bites; 2, merely pressed, stands again.
    EXPECT_THAT(match.Standing(), testing::ElementsAre(1, 2, 3, 4, 5, 6, 8, 10));

    PlayRound(match, {1});
    EXPECT_TRUE(match.IsOver());
    EXPECT_EQ(match.Points(Side::User), 2);
    EXPECT_THROW(match.SetSore(2), Error);
}

TEST(SoreToothTest, OnlyAStandingToothIsPressedOrSore) {
    SoreTooth match;
    PlayRound(match, {7});
    // Tooth 1 stands, but the bite has set the sore tooth to 0.
    EXPECT_THROW(match.Press(1), Error);
    match.BeginRound();
    match.SetSore(5);
    match.Press(3);
    // Below the range, above it, pulled in the first round, pressed in this one.
    for (int tooth : {0, 11, 7, 3}) {
        EXPECT_THROW(match.Press(tooth), Error);
        EXPECT_THROW(match.SetSore(tooth), Error);
    }
    EXPECT_EQ(match.Turn(), Side::Rival);
    EXPECT_EQ(match.Sore(), 5);
}

} // namespace
} // namespace StandIns::Snapper
