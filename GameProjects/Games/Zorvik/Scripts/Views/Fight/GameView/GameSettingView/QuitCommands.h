#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Fight.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsData.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"
#include "framework/view/BaseMediator.h"
#include "kit/net/HttpRequestException.h"

namespace Zorvik {

// PENDING
class QuitGameCommand : public BaseCommandResultAsync<CommonResult<>, EDeletePlayReason> {
    Task<CommonResult<>> ExecuteCore(EDeletePlayReason reason) override {
        try {
            co_await Fight::Service<FightApiService>()->QuitGame(ZorvikFightModel::Ins()->RoomId(), reason);
            co_return Success();
        } catch (const HttpRequestException& error) {
            co_return Failure(error);
        }
    }
};

// PENDING
class OpenTeammateLeftCommand : public BaseCommandResultAsync<EnumPopupOptionType, Held<BaseMediator>> {
    Task<EnumPopupOptionType> ExecuteCore(Held<BaseMediator> /*parent*/) override {
        co_return EnumPopupOptionType::Center;
    }
};

} // namespace Zorvik
