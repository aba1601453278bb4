/*
 * Answers the time from the device's clocks, with changes laid over them for tests and the player.
 * Each clock query goes through Read, which takes the device's reading or a frozen one and adds a
 * shift. The changes exist only from the first Adjust to the next reset, and one mutex guards
 * them.
 */
#include "engine/io/SystemClock.h"
#include "engine/io/OnNextReset.h"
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

int64_t Microseconds(clockid_t clock) {
    timespec now{};
    clock_gettime(clock, &now);
    return int64_t(now.tv_sec) * 1'000'000 + now.tv_nsec / 1000;
}

// Not std::chrono::steady_clock: that stands still while the device sleeps, and the servers' time does not.
Reading ReadDevice() {
    static const auto start = Microseconds(CLOCK_BOOTTIME);
    return {Microseconds(CLOCK_REALTIME), Microseconds(CLOCK_BOOTTIME) - start};
}

// Makes the first call before the program gets going, because that call fixes the start from which
// Seconds counts.
[[maybe_unused]] const Reading atProgramStart = ReadDevice();

// The caller must hold the mutex, as Read and Adjust do; locking it here again would hang.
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
        // Asked for only when the changes are first made, so one undo covers all that follow until
        // the reset.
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
    // The same step on both clocks: 1.5 seconds add 1,500,000 to each.
    Adjust([step = std::llround(seconds * 1e6)](Adjustments& set) {
        set.shift.wall += step;
        set.shift.steady += step;
    });
}

void Freeze() {
    // Stores the reading without the shift, which Read still adds, so the time does not jump.
    // Freezing again keeps the same reading.
    Adjust([](Adjustments& set) { set.frozen = Unshifted(); });
}

void SetUnixMilliseconds(int64_t now) {
    // Replaces the earlier shift. With the clock at 3,000,000 microseconds, setting 5000
    // milliseconds gives a shift of 2,000,000, and Read answers 5,000,000.
    Adjust([now](Adjustments& set) { set.shift.wall = now * 1000 - Unshifted().wall; });
}

void SetZoneOffsetSeconds(int offset) {
    Adjust([offset](Adjustments& set) { set.zoneOffset = offset; });
}

} // namespace Engine::SystemClock
