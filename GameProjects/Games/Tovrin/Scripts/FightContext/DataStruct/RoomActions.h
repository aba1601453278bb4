/*
 * Names the actions by which room messages are told apart; a snapshot's newest message is sorted
 * by comparing its action with three of them. The texts must equal the server's exactly, since a
 * differing one simply matches nothing.
 */
#pragma once
#include "Tovrin/Scripts/TovrinModule.h"

namespace Tovrin {

// The actions of the game's room messages.
namespace RoomActions {
inline constexpr auto MatchResult = "OSTREL_TOVRIN_MATCH_RESULT";
inline constexpr auto MatchConfirm = "OSTREL_TOVRIN_MATCH_CONFIRM";
inline constexpr auto MatchCancel = "OSTREL_TOVRIN_MATCH_CANCEL";
inline constexpr auto MatchFailed = "OSTREL_TOVRIN_MATCH_FAILED";
inline constexpr auto SelectSprite = "OSTREL_TOVRIN_SELECT_SPRITE";
inline constexpr auto RoundStart = "OSTREL_TOVRIN_ROUND_START";
inline constexpr auto AnswerTimeout = "OSTREL_TOVRIN_ANSWER_TIMEOUT";
inline constexpr auto GameEvents = "OSTREL_TOVRIN_GAME_EVENTS";
inline constexpr auto GameOver = "OSTREL_TOVRIN_GAME_OVER";
inline constexpr auto MemberChange = "OSTREL_TOVRIN_MEMBER_CHANGE";
inline constexpr auto SeasonStart = "OSTREL_TOVRIN_SEASON_START";
// The one action without the game's name in it, so a filter on the longer prefix would miss it.
inline constexpr auto Emote = "OSTREL_EMOTE";
} // namespace RoomActions

} // namespace Tovrin
