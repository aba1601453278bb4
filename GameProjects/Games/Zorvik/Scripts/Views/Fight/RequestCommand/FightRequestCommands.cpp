/*
 * Carries out the fight requests that shape their own arguments or use the reply, such as putting
 * the rank list into the model.
 */
#include "Zorvik/Scripts/Views/Fight/RequestCommand/FightRequestCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"

namespace Zorvik {

namespace {
Held<FightApiService> FightApi() { return Fight::Service<FightApiService>(); }
} // namespace

Task<CommonResult<GameSyncResponse>> GetSyncPlayCommand::Request(std::string playId, int roomId) {
    // A static call that reads nothing from the fight model, so the caller has to name the play
    // and the room.
    co_return Success(co_await FightApiService::SyncGamePlay(playId, roomId));
}

Task<CommonResult<>> GetPlayRankCommand::Request() {
    auto model = ZorvikFightModel::Ins();
    // The list is replaced only once the reply is there; a call that throws leaves the old one.
    model->SetRankList(co_await FightApi()->GetPlayRank(model->PlayId()));
    co_return Success();
}

Task<CommonResult<UsePropResponse>> UsePropCommand::Request(int propId, int cardId) {
    auto model = ZorvikFightModel::Ins();
    co_return Success(co_await FightApi()->UseProp(model->RoomId(), model->PlayId(), model->Round(), propId, cardId));
}

} // namespace Zorvik
