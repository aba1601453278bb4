#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/AcceptInviteCommand.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchSyncCommand.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/TeamRoom.h"

namespace Zorvik {

Task<> AcceptInviteCommand::ExecuteCore(std::string matchId) {
    auto [isCancelled, hasJoined] = co_await Quiet(Join(matchId));
    if (hasJoined) co_return ZorvLobbyController::ExecuteCloseAllLobbyViewCommand();
    // The invitation may have been accepted twice.
    if (!IsInRoom(matchId)) LeaveRoom(matchId);
    if (isCancelled) throw CancelledError();
}

Task<bool> AcceptInviteCommand::Join(std::string matchId) {
    auto token = Token();
    Game::Model<MatchModel>()->LostRoomSearch.Cancel();
    auto result = co_await Context()->GetCommand<PostJoinCommand>(token)->Execute(matchId);
    if (result.IsSuccess())
        result = co_await Context()->GetCommand<MatchSyncCommand>(token)->Execute(matchId, ESyncAction::join,
                                                                                  SelectGameModel::EStatus::TeamUp);
    if (result.IsSuccess()) co_return true;
    // The host asks for the real name by itself, and -1 is no refusal but an error that has been logged.
    if (result.ErrorCode() != HttpErrorCode::NeedRealNameAuth && result.ErrorCode() != -1)
        Game::ToastText(result.Error());
    co_return false;
}

} // namespace Zorvik
