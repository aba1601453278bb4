#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"

namespace GameLauncher {

// Hands the start parameters to the HTTP service and the language tables, before a game is launched. Errors are logged.
class InitGameSettingCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

} // namespace GameLauncher
