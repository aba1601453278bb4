/*
 * Joins the room of an accepted invitation under a loading hold, then closes the lobby views or
 * shows why it was refused.
 */
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/AcceptInviteCommand.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/Service/Microphone.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"

namespace Zorvik {

Task<> AcceptInviteCommand::ExecuteCore(std::string matchId) {
    LoadingHold loading(this);
    // By those in the room that this leads out of.
    Subscription unheard;
    // Held until the coroutine ends, so it spans the whole join; not taken when already in that
    // room.
    if (!Game::Model<SeatModel>()->IsIn(matchId)) unheard = Game::Service<Microphone>()->KeepOff();
    auto room = co_await JoinRoom(matchId);
    if (!room.IsSuccess()) co_return ToastRefusal(room.AsFailure());
    ZorvLobbyController::ExecuteCloseAllLobbyViewCommand();
}

} // namespace Zorvik
