#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Command/MatchSyncCommand.h"
#include "GameProjects/Games/Zorvik/Scripts/Config/Tables.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Command/MatchRequestCommands.h"
#include "foundation/Log.h"

namespace Zorvik {

Task<CommonResult<>> MatchSyncCommand::Request(std::string matchId, ESyncAction action,
                                               std::optional<SelectGameModel::EStatus> status) {
    auto room = co_await Context()->GetCommand<GetSyncCommand>(Token())->Execute(matchId, action);
    if (!room.IsSuccess()) co_return room.AsFailure();
    auto* level = Band::Model<Tables>()->TbLevelConfig.GetOrDefault(room.Value().levelId);
    if (!level) {
        Log::Error("MatchSyncCommand", "The room's level is unknown:", room.Value().levelId);
        co_return Failure(-1, "");
    }
    // The player has left that room meanwhile.
    if (!status && matchId != Band::Model<MatchModel>()->MatchId()) co_return Success();
    Band::Model<MatchModel>()->SetMatchData(room.Value());
    co_await Band::Command<SelectGameModeViewCommand>()->Execute(
        true, level, status.value_or(Band::Model<SelectGameModel>()->Status()));
    // Without the screen nobody could use the room, or leave it.
    if (status && status != Band::Model<SelectGameModel>()->Status()) co_return Failure(-1, "");
    co_return Success();
}

} // namespace Zorvik
