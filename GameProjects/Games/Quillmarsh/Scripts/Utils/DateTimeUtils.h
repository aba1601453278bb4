#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/io/DateTime.h"

namespace Quillmarsh {

// The days of the daily tasks, and the weeks by which passes are ranked: from Monday. They are in UTC+8, by the
// server's clock.
namespace DateTimeUtils {

// Of a moment in milliseconds.
DateTime GetDay(int64_t timestamp);
DateTime GetToday();

DateTime GetWeekStart();
// Its last second.
DateTime GetWeekEnd();
// 20240309.
int DateTimeToInt(const DateTime& date);
inline int GetWeekStart_yyyyMMdd() { return DateTimeToInt(GetWeekStart()); }
// By the device's clock.
int64_t GetUtcTimestampInMilliseconds();

} // namespace DateTimeUtils

} // namespace Quillmarsh
