#pragma once
#include "Zorvik/Scripts/GameContext/Match/MatchRecords.h"
#include "engine/tasks/Task.h"
#include "framework/mvs/CommonResult.h"

// What the player does with a team's room from wherever they are.
namespace Zorvik {

// Both ask the server for a room as SeatModel::Enter says, and show it. Without its screen nobody could use the room,
// or leave it: then it is left, and the result is a failure of -1. A refusal is the caller's to show. The save's room
// has no level of the caller's choice, and another no save.
Task<CommonResult<PostMatchResponseData>> OpenRoom(std::string levelId, std::string playId);
Task<CommonResult<PostMatchResponseData>> JoinRoom(std::string matchId);
// For a room that has the seat already.
Task<bool> ShowRoom();

// The select screen shows at once what the server or the player has changed in the room, and fetches the levels behind
// it.
void ShowNewsOfRoom();
// Back to the levels, or to the home where those are not open, from a room that is gone. What lies over it closes
// first.
void LoseRoom();
// The same at once for a room that is still there, and the server is told.
void GiveUpRoom();
// Tells the server that the player is not in that room, until it hears, or the partner would wait there. Not for the
// room that the player sits in.
void LeaveRoom(const std::string& matchId);

// The host asks for the real name by itself, and -1 is no refusal but an error that has been logged.
void ToastRefusal(const Failed& failure);
// Has the server tell the player's room, if they are in one, what its members wear now.
void TellRoomOfOutfits();

} // namespace Zorvik
