#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/AcceptInviteCommand.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"

namespace Zorvik {

Task<> AcceptInviteCommand::ExecuteCore(std::string matchId) {
    LoadingHold loading(this);
    auto room = co_await JoinRoom(matchId);
    if (!room.IsSuccess()) co_return ToastRefusal(room.AsFailure());
    ZorvLobbyController::ExecuteCloseAllLobbyViewCommand();
}

} // namespace Zorvik
