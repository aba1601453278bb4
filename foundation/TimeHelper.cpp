#include "foundation/TimeHelper.h"
#include "engine/core/Numbers.h"
#include "engine/io/OnNextReset.h"
#include "engine/io/SystemClock.h"
#include <algorithm>
#include <optional>

namespace AOT::TimeHelper {
namespace {

// The end of the year 9999. What lies beyond is no time, and would overflow as it runs on.
constexpr int64_t LatestStamp = 253'402'300'799'999;

struct Anchor {
    int64_t serverMilliseconds;
    int64_t monotonicMilliseconds;
    int64_t roundTrip;

    int64_t ServerNow() const { return serverMilliseconds + SystemClock::Milliseconds() - monotonicMilliseconds; }
};
std::optional<Anchor> anchor;

} // namespace

void VerifyTime(int64_t milliseconds, int64_t elapsed) {
    if (milliseconds < 1 || milliseconds > LatestStamp) return;
    if (elapsed < 0 || (anchor && elapsed > anchor->roundTrip)) return;
    if (!anchor) OnNextReset([] { anchor.reset(); });
    // The server is taken to have stamped its reply halfway through the exchange.
    anchor = {milliseconds + elapsed / 2, SystemClock::Milliseconds(), elapsed};
}

int64_t TimestampMs() { return anchor ? anchor->ServerNow() : LocalUtcMilliseconds(); }
int64_t MillisecondsUntil(int64_t timestampMs) {
    return std::clamp<int64_t>(timestampMs, 0, LatestStamp) - TimestampMs();
}
int64_t Timestamp() { return anchor ? UtcSeconds() : int64_t(RoundToEven(LocalUtcMilliseconds() / 1000.0)); }
int64_t UtcSeconds() { return UtcMilliseconds() / 1000; }

DateTime UTCTime() { return DateTime::Utc(UtcMilliseconds()); }
DateTime LocalTime() { return DateTime::Local(UtcMilliseconds()); }

int64_t LocalUtcMilliseconds() { return SystemClock::UnixMilliseconds(); }
int64_t UtcLocalSeconds() { return LocalUtcMilliseconds() / 1000; }

std::string GetLocalTimeDisplayText(int64_t utcTimestamp) {
    return DateTime::Local(utcTimestamp).Text("yyyy-M-d H:mm");
}

} // namespace AOT::TimeHelper
