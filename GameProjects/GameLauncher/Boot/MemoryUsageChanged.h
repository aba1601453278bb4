#pragma once
#include "GameLauncher/LauncherModule.h"
#include "foundation/Common/MonoSingleton.h"

namespace GameLauncher {

// Has the games' packages let go of their unused assets when memory runs short.
class MemoryUsageChanged : public MonoSingleton<MemoryUsageChanged> {
protected:
    void Start() override;
};

} // namespace GameLauncher
