#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"

namespace Zorvik {

// Passes the own turn of this round.
class GiveUpPlayCardCommand : public RequestCommand<void> {
public:
    GiveUpPlayCardCommand() : RequestCommand(Manners::Shown) {}

private:
    Task<CommonResult<>> Request() override {
        auto model = ZorvikFightModel::Ins();
        co_await Fight::Service<FightApiService>()->PlayerSkipRound(model->RoomId(), model->PlayId(), model->Round());
        co_return Success();
    }
};

} // namespace Zorvik
