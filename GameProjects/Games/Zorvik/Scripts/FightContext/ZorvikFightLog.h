#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "foundation/Log.h"

// What a fight has to complain of, under one tag.
namespace Zorvik::ZorvikFightLog {

inline constexpr const char* Tag = "[战斗日志]";

template <class... A> void Error(const A&... parts) { Log::Error(Tag, parts...); }
// The server has named somebody who is neither of the players.
void UserIdError(int64_t userId);
// The server has left out a record.
void DataIsNullError(std::string_view typeName);
void ResError(std::string_view resName);

// A phase that has not begun yet, or is past, is only worth knowing.
void TimeNotStart(std::string_view operation, int64_t currentTime, int64_t serverStartTime);
void TimeoutError(std::string_view operation, int64_t currentTime, int64_t serverEndTime);

} // namespace Zorvik::ZorvikFightLog
