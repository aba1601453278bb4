#include "GameLauncher/Model/GameDynamicParamsModel.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace GameLauncher {

void GameDynamicParamsModel::Init() {
    auto bridge = Context()->GetService<AppBridgeService>();
    if (!bridge) return Log::Error(this, "Init get AppBridgeService is null!");
    Keep(bridge->OnChangeOstrelShowAreaEvent.Subscribe([this](int x, int y, int width, int height) {
        _appRect = {x, y, width, height};
        _onChangeOstrelShowArea(*_appRect);
    }));
}

} // namespace GameLauncher
