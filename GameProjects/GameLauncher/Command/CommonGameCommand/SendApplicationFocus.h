#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"

namespace GameLauncher {

// Passes the host's word that the engine's view is in front, or no longer, on to the running game.
class SendApplicationFocus : public BaseCommand<bool, bool> {
    void ExecuteCore(bool hasFocus, bool isCloseCamera) override;
};

} // namespace GameLauncher
