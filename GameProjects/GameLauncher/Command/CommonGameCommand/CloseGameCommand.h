#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"

namespace GameLauncher {

// Asks the host to leave the game; it answers with a request to close it. A game that is ending anyway asks nothing:
// the host may show the next one by now.
class CloseGameCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

} // namespace GameLauncher
