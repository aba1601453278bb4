/*
 * Fetches a room and stores it in MatchModel only if it is still current. The seat token and a
 * running number are taken before the wait and compared after it. An outdated answer ends as a
 * success without touching the model, while an unknown level is a failure.
 */
#include "Zorvik/Scripts/GameContext/Match/Command/MatchSyncCommand.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "foundation/Log.h"

namespace Zorvik {

Task<CommonResult<>> MatchSyncCommand::Request(std::string matchId, ESyncAction action) {
    auto match = Game::Model<MatchModel>();
    auto seat = Game::Model<SeatModel>()->SeatToken();
    int number = ++match->SyncsAsked;
    auto room = co_await Context()->GetCommand<GetSyncCommand>(Token())->Execute(matchId, action);
    if (!room.IsSuccess()) co_return room.AsFailure();
    if (!Game::Model<Tables>()->TbLevelConfig.GetOrDefault(room.Value().levelId)) {
        Log::Error("MatchSyncCommand", "The room's level is unknown:", room.Value().levelId);
        co_return Failure(-1, "");
    }
    // A later request may have been answered first.
    if (seat.IsCancelled() || number < match->NewestSync) co_return Success();
    match->NewestSync = number;
    match->SetMatchData(room.Value());
    Game::Model<SeatModel>()->OnRoomNews();
    co_return Success();
}

} // namespace Zorvik
