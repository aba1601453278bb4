/*
 * Builds today and the week's bounds on GetDay, so that they share its fixed shift of eight hours.
 */
#include "Quillmarsh/Scripts/Utils/DateTimeUtils.h"
#include "engine/io/SystemClock.h"
#include "foundation/TimeHelper.h"

namespace Quillmarsh {

DateTime DateTimeUtils::GetDay(int64_t timestamp) {
    constexpr int ZoneOffset = 8 * 3600;
    return DateTime::Utc(timestamp, ZoneOffset).Midnight();
}

DateTime DateTimeUtils::GetToday() { return GetDay(AOT::TimeHelper::TimestampMs()); }

DateTime DateTimeUtils::GetWeekStart() {
    auto today = GetToday();
    // A DayOfWeek of 1 goes back (1 + 6) % 7 = 0 days and 0 goes back 6, so Sunday closes the
    // week.
    return today.AddDays(-((today.DayOfWeek() + 6) % 7));
}

DateTime DateTimeUtils::GetWeekEnd() {
    auto sunday = GetWeekStart().AddDays(6);
    return {sunday.year, sunday.month, sunday.day, 23, 59, 59};
}

int DateTimeUtils::DateTimeToInt(const DateTime& date) { return date.year * 10000 + date.month * 100 + date.day; }

int64_t DateTimeUtils::GetUtcTimestampInMilliseconds() { return SystemClock::UnixMilliseconds(); }

} // namespace Quillmarsh
