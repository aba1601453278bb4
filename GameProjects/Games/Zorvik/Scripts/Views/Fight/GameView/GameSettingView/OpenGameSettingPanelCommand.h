#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class OpenGameSettingPanelCommand : public BaseCommand<Held<BaseMediator>, bool> {
    void ExecuteCore(Held<BaseMediator> /*parent*/, bool /*isShowBtn*/) override {}
};

} // namespace Zorvik
