#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace AOT {

// What a calendar and a clock show at some instant. Instants are milliseconds since 1970 UTC.
struct DateTime {
    int Year = 1970, Month = 1, Day = 1, Hour = 0, Minute = 0, Second = 0, Millisecond = 0;

    static DateTime Utc(int64_t instant);
    // In the device's time zone.
    static DateTime Local(int64_t instant);

    // A run of y, M, d, H, m, s or f stands for its number, padded with zeros to the run's length: "yyyy-M-d H:mm".
    std::string ToString(std::string_view pattern = "yyyy-MM-dd HH:mm:ss") const;

    auto operator<=>(const DateTime&) const = default;
};

} // namespace AOT
