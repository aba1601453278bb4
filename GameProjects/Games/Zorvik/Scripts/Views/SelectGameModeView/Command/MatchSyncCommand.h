#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "Zorvik/Scripts/GameContext/Match/MatchRecords.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"

namespace Zorvik {

// Fetches the team's room into MatchModel, and shows the select screen on its level: in that status, or else in the one
// that it has. It tells the user nothing, and a failure changes nothing.
class MatchSyncCommand
    : public RequestCommand<void, std::string, ESyncAction, std::optional<SelectGameModel::EStatus>> {
public:
    MatchSyncCommand() : RequestCommand(Manners::Asks) {}

private:
    Task<CommonResult<>> Request(std::string matchId, ESyncAction action,
                                 std::optional<SelectGameModel::EStatus> status) override;
};

} // namespace Zorvik
