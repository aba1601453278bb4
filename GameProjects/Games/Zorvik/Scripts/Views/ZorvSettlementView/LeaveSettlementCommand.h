#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// From a finished fight back to its team room, else to a new room for the same level, else to the home. Take it from
// the game's context, for it ends the fight's. The token stops it only while it is asking for the room.
class LeaveSettlementCommand : public BaseCommandAsync<EGameOverReason, CancellationToken> {
    static constexpr auto _LOG_TAG = "ZorvSettlementMediator";

    Task<> ExecuteCore(EGameOverReason reason, CancellationToken token) override;
    // An overlay covers the settlement meanwhile, so there is one limit for all tries together.
    static Task<SeatModel::RoomReply> FindRoom(bool mayReturn, CancellationToken token);
    static Task<SeatModel::RoomReply> AskForRoom(bool mayReturn, CancellationToken token);
};

} // namespace Zorvik
