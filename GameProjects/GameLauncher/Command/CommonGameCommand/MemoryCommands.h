#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// Hands free memory back to the system up to `count` times, `duration` seconds apart, while the app has no focus.
// For the launcher's context.
class ForceGCCommand : public BaseCommandAsync<int, float> {
    Task<> ExecuteCore(int count, float duration) override;
};

class IsLowMemoryEnvironmentCommand : public BaseCommandResult<bool> {
    bool ExecuteCore() override;
};

} // namespace GameLauncher
