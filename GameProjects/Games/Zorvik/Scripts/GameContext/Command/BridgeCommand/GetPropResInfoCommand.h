#pragma once
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/PropResInfo.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// Asks the host about a prop. None for one that it does not know or does not describe in time, and after a logged
// error.
class GetPropResInfoCommand : public BaseCommandResultAsync<std::optional<PropResInfo>, int> {
    Task<std::optional<PropResInfo>> ExecuteCore(int propId) override;
};

} // namespace Zorvik
