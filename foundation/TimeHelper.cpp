#include "foundation/TimeHelper.h"
#include "engine/tasks/Frame.h"
#include <chrono>
#include <cmath>
#include <mutex>
#include <optional>

namespace AOT::TimeHelper {

namespace {

using namespace std::chrono;

struct Anchor {
    int64_t serverMilliseconds;
    double realTime;
    int64_t roundTrip;

    int64_t ServerNow() const { return serverMilliseconds + std::llrint((frame.RealTime() - realTime) * 1000); }
};
std::optional<Anchor> anchor;

auto DeviceNow() { return system_clock::now().time_since_epoch(); }

} // namespace

void VerifyTime(int64_t milliseconds, int64_t elapsed) {
    if (milliseconds < 1 || elapsed < 0 || (anchor && elapsed > anchor->roundTrip)) return;
    static std::once_flag hooked;
    std::call_once(hooked, [] { frame.At(Stage::Reset).Subscribe([] { anchor.reset(); }).Detach(); });
    // The server is taken to have stamped its reply halfway through the exchange.
    anchor = {milliseconds + elapsed / 2, frame.RealTime(), elapsed};
}

int64_t TimestampMs() { return anchor ? anchor->ServerNow() : round<milliseconds>(DeviceNow()).count(); }
int64_t Timestamp() { return anchor ? anchor->ServerNow() / 1000 : round<seconds>(DeviceNow()).count(); }
int64_t UtcMilliseconds() { return anchor ? anchor->ServerNow() : LocalUtcMilliseconds(); }
int64_t UtcSeconds() { return UtcMilliseconds() / 1000; }

DateTime UTCTime() { return DateTime::Utc(UtcMilliseconds()); }
DateTime LocalTime() { return DateTime::Local(UtcMilliseconds()); }

int64_t LocalUtcMilliseconds() { return floor<milliseconds>(DeviceNow()).count(); }
int64_t UtcLocalSeconds() { return LocalUtcMilliseconds() / 1000; }

std::string GetLocalTimeDisplayText(int64_t utcTimestamp) {
    return DateTime::Local(utcTimestamp).ToString("yyyy-M-d H:mm");
}

} // namespace AOT::TimeHelper
