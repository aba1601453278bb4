#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "Zorvik/Scripts/GameContext/Match/MatchRecords.h"

namespace Zorvik {

// Fetches the team's room into MatchModel, while the player sits there, and shows it. It tells the user nothing, and a
// failure changes nothing.
class MatchSyncCommand : public RequestCommand<void, std::string, ESyncAction> {
public:
    MatchSyncCommand() : RequestCommand(Manners::Asks) {}

private:
    Task<CommonResult<>> Request(std::string matchId, ESyncAction action) override;
};

} // namespace Zorvik
