#pragma once
#include "engine/io/DateTime.h"
#include "foundation/FoundationModule.h"

// The time as the game servers see it, since 1970 UTC. Until a reply has told it, the device's clock stands in.
// From then on it moves with the monotonic clock, whatever people do to the device's. Main thread only.
namespace AOT::TimeHelper {

// Takes a reply's time stamp and the request's round trip, both in milliseconds. The shortest round trip so far
// wins; measure it with a clock that cannot go back.
void VerifyTime(int64_t milliseconds, int64_t elapsed);

int64_t TimestampMs();
// From now to a time stamp that somebody has sent, which may be any number; negative for the past.
int64_t MillisecondsUntil(int64_t timestampMs);
inline int64_t UtcMilliseconds() { return TimestampMs(); }
// Whole seconds: the fraction is dropped, except that Timestamp rounds the device's clock.
int64_t Timestamp();
int64_t UtcSeconds();

DateTime UTCTime();
DateTime LocalTime();

// Always the device's clock. Any thread may ask.
int64_t LocalUtcMilliseconds();
int64_t UtcLocalSeconds();

// "2024-3-7 9:05", in the device's time zone, for an instant in milliseconds.
std::string GetLocalTimeDisplayText(int64_t utcTimestamp);

} // namespace AOT::TimeHelper
