#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// Joins the team's room of that match id and shows it, closing the lobby's other views. The user cannot touch anything
// until the server has answered, and is told why when it refuses.
class AcceptInviteCommand : public BaseCommandAsync<std::string> {
    Task<> ExecuteCore(std::string matchId) override;
};

} // namespace Zorvik
