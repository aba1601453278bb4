#include "engine/io/SystemClock.h"
#include "engine/io/OnNextReset.h"
#include <chrono>
#include <cmath>
#include <ctime>
#include <mutex>
#include <optional>

namespace Engine::SystemClock {
namespace {

// In microseconds.
struct Reading {
    int64_t wall = 0, steady = 0;
};

struct Adjustments {
    Reading shift;
    std::optional<Reading> frozen;
    std::optional<int> zoneOffset;
};

std::mutex mutex;
std::optional<Adjustments> adjustments;

Reading ReadDevice() {
    using namespace std::chrono;
    static const auto start = steady_clock::now();
    return {duration_cast<microseconds>(system_clock::now().time_since_epoch()).count(),
            duration_cast<microseconds>(steady_clock::now() - start).count()};
}

[[maybe_unused]] const Reading atProgramStart = ReadDevice();

Reading Unshifted() { return adjustments && adjustments->frozen ? *adjustments->frozen : ReadDevice(); }

Reading Read() {
    std::lock_guard lock(mutex);
    auto now = Unshifted();
    auto shift = adjustments ? adjustments->shift : Reading();
    return {now.wall + shift.wall, now.steady + shift.steady};
}

void Adjust(const std::function<void(Adjustments&)>& change) {
    std::lock_guard lock(mutex);
    if (!adjustments) {
        adjustments.emplace();
        OnNextReset([] {
            std::lock_guard lock(mutex);
            adjustments.reset();
        });
    }
    change(*adjustments);
}

} // namespace

int64_t UnixMilliseconds() { return Read().wall / 1000; }

int64_t UnixSeconds() { return UnixMilliseconds() / 1000; }

double Seconds() { return Read().steady / 1e6; }

int64_t Milliseconds() { return Read().steady / 1000; }

int ZoneOffsetSeconds(int64_t unixMilliseconds) {
    std::lock_guard lock(mutex);
    if (adjustments && adjustments->zoneOffset) return *adjustments->zoneOffset;
    time_t moment = unixMilliseconds / 1000;
    tm local{};
    localtime_r(&moment, &local);
    return local.tm_gmtoff;
}

void Advance(double seconds) {
    Adjust([step = std::llround(seconds * 1e6)](Adjustments& set) {
        set.shift.wall += step;
        set.shift.steady += step;
    });
}

void Freeze() {
    Adjust([](Adjustments& set) { set.frozen = Unshifted(); });
}

void SetUnixMilliseconds(int64_t now) {
    Adjust([now](Adjustments& set) { set.shift.wall = now * 1000 - Unshifted().wall; });
}

void SetZoneOffsetSeconds(int offset) {
    Adjust([offset](Adjustments& set) { set.zoneOffset = offset; });
}

} // namespace Engine::SystemClock
