#include "engine/io/DateTime.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/io/SystemClock.h"
#include <algorithm>
#include <chrono>

namespace chrono = std::chrono;

namespace Engine {
namespace {

chrono::sys_days DayOf(const DateTime& time) {
    auto month = chrono::year(time.year) / chrono::January + chrono::months(time.month - 1);
    return chrono::sys_days(month / 1) + chrono::days(time.day - 1);
}

bool SkipOneOf(std::string_view& text, std::string_view marks) {
    if (text.empty() || !marks.contains(text[0])) return false;
    text.remove_prefix(1);
    return true;
}

// Answers how many digits it has taken.
int TakeNumber(std::string_view& text, int mostDigits, int& number) {
    int digits = 0;
    for (number = 0; digits < mostDigits && !text.empty() && text[0] >= '0' && text[0] <= '9'; ++digits) {
        number = number * 10 + (text[0] - '0');
        text.remove_prefix(1);
    }
    return digits;
}

bool TakeTimeOfDay(std::string_view& text, DateTime& time) {
    if (!TakeNumber(text, 2, time.hour) || !SkipOneOf(text, ":") || !TakeNumber(text, 2, time.minute)) return false;
    if (!SkipOneOf(text, ":")) return true;
    if (!TakeNumber(text, 2, time.second)) return false;
    if (!SkipOneOf(text, ".")) return true;
    for (int digits = TakeNumber(text, 3, time.millisecond); digits < 3; ++digits) time.millisecond *= 10;
    while (SkipOneOf(text, "0123456789")) {
    }
    return true;
}

} // namespace

DateTime DateTime::Utc(int64_t unixMilliseconds, int offsetSeconds) {
    // The years 1 to 9999: a server's nonsense must not overflow.
    auto bounded = std::clamp<int64_t>(unixMilliseconds, -62135596800000, 253402300799999);
    chrono::sys_time moment(chrono::milliseconds(bounded) + chrono::seconds(offsetSeconds));
    auto midnight = chrono::floor<chrono::days>(moment);
    chrono::year_month_day date(midnight);
    int rest = (moment - midnight).count();
    return {int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())),
            rest / 3600000,   rest / 60000 % 60,           rest / 1000 % 60,
            rest % 1000};
}

DateTime DateTime::Local(int64_t unixMilliseconds) {
    return Utc(unixMilliseconds, SystemClock::ZoneOffsetSeconds(unixMilliseconds));
}

DateTime DateTime::Now() { return Local(SystemClock::UnixMilliseconds()); }

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    text = Trim(text);
    DateTime time;
    bool hasDate = TakeNumber(text, 4, time.year) == 4 && SkipOneOf(text, "-/") && TakeNumber(text, 2, time.month) &&
                   SkipOneOf(text, "-/") && TakeNumber(text, 2, time.day);
    if (!hasDate || (SkipOneOf(text, " T") && !TakeTimeOfDay(text, time)) || !text.empty()) return std::nullopt;
    // An impossible date carries over into another.
    return Utc(time.UnixMilliseconds()) == time ? std::optional(time) : std::nullopt;
}

int64_t DateTime::UnixMilliseconds(int offsetSeconds) const {
    int64_t days = DayOf(*this).time_since_epoch().count();
    return (((days * 24 + hour) * 60 + minute) * 60 + second - offsetSeconds) * 1000 + millisecond;
}

int DateTime::DayOfWeek() const { return chrono::weekday(DayOf(*this)).c_encoding(); }

DateTime DateTime::AddDays(int days) const { return Utc(UnixMilliseconds() + days * int64_t(86400000)); }

std::string DateTime::Text(std::string_view pattern) const {
    const std::pair<std::string_view, int> fields[] = {
        {"yyyy", year}, {"yy", year % 100}, {"MM", month},       {"M", month},   {"dd", day},
        {"d", day},     {"HH", hour},       {"H", hour},         {"mm", minute}, {"m", minute},
        {"ss", second}, {"s", second},      {"fff", millisecond}};
    std::string text;
    while (!pattern.empty()) {
        auto* field =
            std::ranges::find_if(fields, [&](auto& candidate) { return pattern.starts_with(candidate.first); });
        bool found = field != std::end(fields);
        text += found ? Format("{:0{}}", field->second, field->first.size()) : std::string(1, pattern[0]);
        pattern.remove_prefix(found ? field->first.size() : 1);
    }
    return text;
}

} // namespace Engine
