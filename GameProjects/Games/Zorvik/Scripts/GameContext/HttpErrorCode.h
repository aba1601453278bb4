#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"

namespace Zorvik {

// The server's refusals that the game tells apart.
namespace HttpErrorCode {
inline constexpr int NeedRealNameAuth = 100021;
inline constexpr int DiamondNotEnough = 450003;
inline constexpr int PROP_NUM_NOT_ENOUGH = 445121;
// GameIsOverCommand takes it, so the request's caller sees a cancellation.
inline constexpr int GameIsOver = 453007;
inline constexpr int SubmitSongQuizAnswerTimeout = 453016;
inline constexpr int MatchDoesNotExist = 453021;
inline constexpr int PlayerAlreadyStartGame = 453022;
inline constexpr int FightRoomNotExist = 453027;
inline constexpr int SNIPPET_BEEN_SELECTED = 453030;
inline constexpr int MemberNotPrepare = 453032;
inline constexpr int GameIsStart = 453034;
inline constexpr int GameIsSave = 453035;
inline constexpr int SaveArchivesExpired = 453038;
inline constexpr int OutfitHasExpired = 900019;
} // namespace HttpErrorCode

} // namespace Zorvik
