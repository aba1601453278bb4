#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/GetPropResInfoCommand.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Service/GameBridgeService.h"
#include "engine/core/Json.h"
#include "foundation/Log.h"

namespace Zorvik {

Task<std::optional<PropResInfo>> GetPropResInfoCommand::ExecuteCore(int propId) {
    try {
        auto token = Token();
        // A call that the host leaves unanswered ends as cancelled too, and counts as an empty answer.
        auto json = (co_await Quiet(Game::Service<GameBridgeService>()->GetPropInfo(propId, token))).Value;
        token.ThrowIfCancelled();
        co_return ReadJson<std::optional<PropResInfo>>(json);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return std::nullopt;
    }
}

} // namespace Zorvik
