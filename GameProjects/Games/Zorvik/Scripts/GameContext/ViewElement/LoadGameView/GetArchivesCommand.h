#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/ArchiveRecords.h"

namespace Zorvik {

// Fetches the saved fights into LoadGameModel, and gives those that it has kept.
class GetArchivesCommand : public RequestCommand<GetArchivesResponseData, int64_t> {
public:
    GetArchivesCommand() : RequestCommand(Manners::Asks.Shown().Logged()) {}

private:
    Task<CommonResult<GetArchivesResponseData>> Request(int64_t lastTime) override;
};

} // namespace Zorvik
