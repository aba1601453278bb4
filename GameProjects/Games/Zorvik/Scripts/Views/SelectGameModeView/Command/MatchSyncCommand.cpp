/*
 * Asks the server for the room, checks that the answer still matters, stores it in MatchModel and
 * only then opens the select screen on its level. Without a status it is a refresh, which may be
 * dropped as outdated; with one it is an entry, which skips that check and fails if the screen
 * does not end up in that status.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchSyncCommand.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchRequestCommands.h"
#include "foundation/Log.h"

namespace Zorvik {

Task<CommonResult<>> MatchSyncCommand::Request(std::string matchId, ESyncAction action,
                                               std::optional<SelectGameModel::EStatus> status) {
    auto match = Game::Model<MatchModel>();
    // Taken before the wait, as answers may overtake each other: if 5 is answered before 4,
    // NewestSync is 5, and the refresh numbered 4 is dropped.
    int number = ++match->SyncsAsked;
    auto room = co_await Context()->GetCommand<GetSyncCommand>(Token())->Execute(matchId, action);
    if (!room.IsSuccess()) co_return room.AsFailure();
    auto* level = Game::Model<Tables>()->TbLevelConfig.GetOrDefault(room.Value().levelId);
    if (!level) {
        Log::Error("MatchSyncCommand", "The room's level is unknown:", room.Value().levelId);
        co_return Failure(-1, "");
    }
    // The player has left that room meanwhile, or a later request has been answered first.
    if (!status && (matchId != match->MatchId() || number < match->NewestSync)) co_return Success();
    match->NewestSync = number;
    match->SetMatchData(room.Value());
    co_await Game::Command<SelectGameModeViewCommand>()->Execute(
        true, level, status.value_or(Game::Model<SelectGameModel>()->Status()));
    // Without the screen nobody could use the room, or leave it.
    if (status && status != Game::Model<SelectGameModel>()->Status()) co_return Failure(-1, "");
    co_return Success();
}

} // namespace Zorvik
