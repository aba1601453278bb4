#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// Joins the team's room of that match id and shows it, closing the lobby's other views. When that fails, the user is
// told why, and the room is left again.
class AcceptInviteCommand : public BaseCommandAsync<std::string> {
    Task<> ExecuteCore(std::string matchId) override;
    Task<bool> Join(std::string matchId);
};

} // namespace Zorvik
