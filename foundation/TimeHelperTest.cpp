/*
 * Feeds time stamps and round trips to VerifyTime and checks the times that come out, with the
 * system clock frozen so that they are exact.
 */
#include "foundation/TimeHelper.h"
#include "engine/io/SystemClock.h"
#include <gtest/gtest.h>

namespace AOT {
namespace {

constexpr int64_t Stamp = 1'000'000'000'000;

struct TimeHelperTest : testing::Test {
    TimeHelperTest() {
        SystemClock::Freeze();
        SystemClock::SetUnixMilliseconds(5600);
    }
};

TEST_F(TimeHelperTest, FollowsTheDeviceUntilAValidSampleComes) {
    TimeHelper::VerifyTime(0, 10);
    TimeHelper::VerifyTime(INT64_MAX, 10);
    TimeHelper::VerifyTime(Stamp, -5);
    EXPECT_EQ(TimeHelper::TimestampMs(), 5600);
    // 5.6 seconds are rounded to 6 here, while UtcSeconds drops the fraction.
    EXPECT_EQ(TimeHelper::Timestamp(), 6);
    EXPECT_EQ(TimeHelper::UtcSeconds(), 5);
    // Half of 101 is 50 in whole milliseconds.
    TimeHelper::VerifyTime(Stamp, 101);
    EXPECT_EQ(TimeHelper::TimestampMs(), Stamp + 50);
    EXPECT_EQ(TimeHelper::LocalUtcMilliseconds(), 5600);
}

TEST_F(TimeHelperTest, AStampThatIsNoTimeIsAtAnEndOfTime) {
    EXPECT_EQ(TimeHelper::MillisecondsUntil(5500), -100);
    // The stamp is clamped to 0 first, so the subtraction cannot overflow.
    EXPECT_EQ(TimeHelper::MillisecondsUntil(INT64_MIN), -5600);
    EXPECT_GT(TimeHelper::MillisecondsUntil(INT64_MAX), 0);
}

TEST_F(TimeHelperTest, TheShortestRoundTripWins) {
    struct Sample {
        int64_t stamp, roundTrip, expected;
    };
    // The third sample is ignored, as 200 is longer than 80. The fourth equals the best so far and
    // is taken: 4000 + 40.
    for (auto sample : {Sample{1000, 120, 1060}, {2000, 80, 2040}, {3000, 200, 2040}, {4000, 80, 4040}}) {
        TimeHelper::VerifyTime(sample.stamp, sample.roundTrip);
        EXPECT_EQ(TimeHelper::UtcMilliseconds(), sample.expected);
    }
}

TEST_F(TimeHelperTest, RunsOnForAMonthWhateverHappensToTheDevicesClock) {
    TimeHelper::VerifyTime(Stamp, 0);
    SystemClock::Advance(30 * 86400 + 0.25);
    // Only the device's clock jumps back; the anchor counts on from the monotonic one.
    SystemClock::SetUnixMilliseconds(1);
    EXPECT_EQ(TimeHelper::UTCTime().Text("yyyy-MM-dd HH:mm:ss.fff"), "2001-10-09 01:46:40.250");
}

TEST_F(TimeHelperTest, ShowsAnInstantInTheDevicesTimeZone) {
    SystemClock::SetZoneOffsetSeconds(8 * 3600);
    EXPECT_EQ(TimeHelper::GetLocalTimeDisplayText(0), "1970-1-1 8:00");
    EXPECT_EQ(TimeHelper::LocalTime().hour, 8);
}

} // namespace
} // namespace AOT
