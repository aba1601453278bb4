#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// What a calendar and a clock on the wall show. It does not know its time zone.
struct DateTime {
    int year = 1970, month = 1, day = 1;
    int hour = 0, minute = 0, second = 0, millisecond = 0;

    // A moment as it is seen in UTC, or in a zone that is so many seconds ahead of it.
    static DateTime Utc(int64_t unixMilliseconds, int offsetSeconds = 0);
    // A moment as it is seen in the device's zone.
    static DateTime Local(int64_t unixMilliseconds);
    static DateTime Now();
    // "2024-03-09" or "2024/3/9", then perhaps " 7:05", "T07:05:09" or " 07:05:09.250". None for an impossible date.
    static std::optional<DateTime> Parse(std::string_view text);

    // The moment at which a zone with this offset shows it. Fields beyond their range carry over.
    int64_t UnixMilliseconds(int offsetSeconds = 0) const;
    // 0 is Sunday.
    int DayOfWeek() const;
    DateTime Midnight() const { return {year, month, day}; }
    DateTime AddDays(int days) const;

    // Fills yyyy, yy, MM, M, dd, d, HH, H, mm, m, ss, s and fff; all else stays: "yyyy-MM-dd HH:mm:ss.fff".
    std::string Text(std::string_view pattern) const;

    auto operator<=>(const DateTime&) const = default;
};

} // namespace Engine
