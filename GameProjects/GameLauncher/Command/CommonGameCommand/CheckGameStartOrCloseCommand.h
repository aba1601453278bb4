#pragma once
#include "GameLauncher/LauncherModule.h"
#include "GameLauncher/Model/GameMsgData.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// Carries out what the host wishes until no wish waits, unless that is under way already. It is the only place where
// one game follows another. A host that answers at once may wish from inside any of its steps.
class CheckGameStartOrCloseCommand : public BaseCommandAsync<> {
    Task<> ExecuteCore() override;
    void StartGame(const GameMsgData& start);
};

} // namespace GameLauncher
