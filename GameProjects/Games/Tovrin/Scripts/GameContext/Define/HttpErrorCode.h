#pragma once

// What the game looks for among the servers' error numbers.
namespace Tovrin::HttpErrorCode {

inline constexpr int TicketsNotEnough = 447003;
inline constexpr int RoomNotExist = 110001;
// The user is barred from matching for a while; the error's text says for how long.
inline constexpr int Punishment = 443150;
// The user has been scored already.
inline constexpr int AlreadyAnswered = 447005;
// By the server's clock the cards have not turned yet.
inline constexpr int AnswerTooEarly = 447008;
// The user must prove to be of age before the microphone opens.
inline constexpr int RealNameRequired = 100021;

} // namespace Tovrin::HttpErrorCode
