#pragma once
#include "GameLauncher/Views/MessageBoxView/CommonMessgeBoxMediator.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// Opens the built-in dialog under the parent. An error is logged, and answers None.
class OpenCommonMessgeBoxCommand : public BaseCommandResultAsync<CommonMessgeBoxMediator::EClickType,
                                                                 Held<BaseMediator>, CommonMessgeBoxMediator::Data> {
    Task<CommonMessgeBoxMediator::EClickType> ExecuteCore(Held<BaseMediator> parent,
                                                          CommonMessgeBoxMediator::Data data) override;
};

} // namespace GameLauncher
