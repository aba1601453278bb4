#pragma once
#include "Zorvik/Scripts/GameContext/Match/MatchRecords.h"
#include "engine/tasks/Task.h"
#include "framework/mvs/CommonResult.h"

// What the player does with a team's room from wherever they are.
namespace Zorvik {

// Asks the server for a room as SeatModel::Enter says, and shows it. Without its screen nobody could use the room, or
// leave it: then it is left, and the result is a failure of -1. A refusal is the caller's to show. The save's room
// has no level of the caller's choice, and another no save.
Task<CommonResult<PostMatchResponseData>> OpenRoom(std::string levelId, std::string playId);
Task<CommonResult<PostMatchResponseData>> JoinRoom(std::string matchId);
// For a room that has the seat already.
Task<bool> ShowRoom();

// Back to the levels, or to the home where those are not open. What lies over the room closes first.
void LeaveRoom();
// Leaves the screen of a room that is gone: the server knows.
void OnRoomGone();

// The host asks for the real name by itself, and -1 is no refusal but an error that has been logged.
void ToastRefusal(const Failed& failure);
// Has the server tell the player's room, if they are in one, what its members wear now.
void TellRoomOfOutfits();

} // namespace Zorvik
