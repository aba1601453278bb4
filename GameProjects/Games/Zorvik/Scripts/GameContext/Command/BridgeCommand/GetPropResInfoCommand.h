#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/BridgeCommand/PropResInfo.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// PENDING
class GetPropResInfoCommand : public BaseCommandResultAsync<std::optional<PropResInfo>, int> {
    Task<std::optional<PropResInfo>> ExecuteCore(int) override { co_return std::nullopt; }
};

} // namespace Zorvik
