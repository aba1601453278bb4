#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/ReviveCommands.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Fight.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Service/FightApiService.h"

namespace Zorvik {

Task<CommonResult<>> RequestReviveCommand::Request() {
    auto model = ZorvikFightModel::Ins();
    co_await Fight::Service<FightApiService>()->Revive(model->RoomId(), model->PlayId(), model->Round());
    co_return Success();
}

Task<CommonResult<>> RequestGiveUpReviveCommand::Request() {
    auto model = ZorvikFightModel::Ins();
    co_await Fight::Service<FightApiService>()->SkipRevive(model->RoomId(), model->PlayId(), model->Round());
    co_return Success();
}

} // namespace Zorvik
