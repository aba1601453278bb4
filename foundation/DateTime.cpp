#include "foundation/DateTime.h"
#include <algorithm>
#include <ctime>
#include <optional>

namespace AOT {

namespace {

DateTime Split(int64_t instant, tm* (*convert)(const time_t*, tm*)) {
    int millisecond = int((instant % 1000 + 1000) % 1000);
    time_t seconds = instant / 1000 - (instant % 1000 < 0);
    tm parts{};
    convert(&seconds, &parts);
    return {parts.tm_year + 1900, parts.tm_mon + 1, parts.tm_mday, parts.tm_hour,
            parts.tm_min,         parts.tm_sec,     millisecond};
}

std::optional<int> NumberFor(char letter, const DateTime& time) {
    switch (letter) {
    case 'y': return time.Year;
    case 'M': return time.Month;
    case 'd': return time.Day;
    case 'H': return time.Hour;
    case 'm': return time.Minute;
    case 's': return time.Second;
    case 'f': return time.Millisecond;
    default: return std::nullopt;
    }
}

} // namespace

DateTime DateTime::Utc(int64_t instant) { return Split(instant, gmtime_r); }
DateTime DateTime::Local(int64_t instant) { return Split(instant, localtime_r); }

std::string DateTime::ToString(std::string_view pattern) const {
    std::string text;
    while (!pattern.empty()) {
        size_t run = std::min(pattern.find_first_not_of(pattern[0]), pattern.size());
        if (auto number = NumberFor(pattern[0], *this)) {
            auto digits = std::to_string(*number);
            text.append(run - std::min(run, digits.size()), '0') += digits;
        } else {
            text += pattern.substr(0, run);
        }
        pattern.remove_prefix(run);
    }
    return text;
}

} // namespace AOT
