#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/BridgeCommand/GetPropResInfoCommand.h"
#include "GameProjects/GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Service/GameBridgeService.h"
#include "engine/core/Json.h"
#include "foundation/Log.h"

namespace Zorvik {

Task<std::optional<PropResInfo>> GetPropResInfoCommand::ExecuteCore(int propId) {
    LoadingHold loading(this);
    try {
        auto json = co_await Band::Service<GameBridgeService>()->GetPropInfo(propId, Token());
        co_return ReadJson<std::optional<PropResInfo>>(json);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return std::nullopt;
    }
}

} // namespace Zorvik
