#pragma once

namespace Tovrin::HttpErrorCode {

inline constexpr int TicketsNotEnough = 447003;
inline constexpr int RoomNotExist = 110001;
// The user is barred from matching for a while; the error's text says for how long.
inline constexpr int Punishment = 443150;

} // namespace Tovrin::HttpErrorCode
