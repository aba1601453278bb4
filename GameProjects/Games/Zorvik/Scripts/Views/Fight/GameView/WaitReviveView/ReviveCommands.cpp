/*
 * Sends the player's choice to revive or to give up, with the room, play and round taken from the
 * fight model when the request runs.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/ReviveCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"

namespace Zorvik {

Task<CommonResult<>> RequestReviveCommand::Request() {
    auto model = ZorvikFightModel::Ins();
    co_await Fight::Service<FightApiService>()->Revive(model->RoomId(), model->PlayId(), model->Round());
    // Reached only if the call has not thrown, so a refusal never becomes a success here.
    co_return Success();
}

Task<CommonResult<>> RequestGiveUpReviveCommand::Request() {
    auto model = ZorvikFightModel::Ins();
    co_await Fight::Service<FightApiService>()->SkipRevive(model->RoomId(), model->PlayId(), model->Round());
    co_return Success();
}

} // namespace Zorvik
