#pragma once
#include "Zorvik/Scripts/GameContext/Match/MatchRecords.h"
#include "framework/mvs/BaseCommandAsync.h"

// What the player does with a team's room from wherever they are.
namespace Zorvik {

// Whether the player sees that room, as its member.
bool IsInRoom(const std::string& matchId);
// Tells the server, which shows nothing and is not waited for: again and again while no answer comes, or the partner
// would wait in the room. Not once the player is back in it.
void LeaveRoom(const std::string& matchId);
// For a room whose opening was not answered: the server is asked which it is, unless the player enters another, which
// leaves it too. An entry that has been cancelled by that has lost nothing.
void LeaveLostRoom(CancellationToken entry = {});
// Has the server tell the player's room, if they are in one, what its members wear now.
void TellRoomOfOutfits();

// Shows the select screen in a room that the server holds for the player. If that fails, the room is left again, for
// nobody could use it, or leave it, without its screen; then this gives false.
class EnterRoomCommand : public BaseCommandResultAsync<bool, PostMatchResponseData> {
    Task<bool> ExecuteCore(PostMatchResponseData room) override;
};

} // namespace Zorvik
