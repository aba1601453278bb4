#include "standins/servers/Calendar.h"
#include "engine/io/SystemClock.h"
#include "standins/servers/GameServer.h"

namespace StandIns {

int64_t Calendar::Now() const { return _server.Now() + _kept->lead; }

int Calendar::DayOf(int64_t time) { return (time + SystemClock::ZoneOffsetSeconds(time) * 1000) / DayMs; }

int64_t Calendar::StartOf(int day) {
    auto byOffsetAt = [day](int64_t time) { return day * DayMs - SystemClock::ZoneOffsetSeconds(time) * 1000; };
    // Twice, for summer time may begin or end between midnight in UTC and midnight here.
    return byOffsetAt(byOffsetAt(day * DayMs));
}

void Calendar::JumpDays(int days) {
    if (days < 1 || days > 3650) throw Error("The calendar jumps 1 to 3650 days");
    _kept.Replace({StartOf(Today() + days) - _server.Now()});
    jumped();
}

} // namespace StandIns
