#pragma once
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/GameLauncherContext.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace GameLauncher {

// Empty while the launcher does not run. A command that does not test it logs that as it logs any other failure.
inline Held<AppBridgeService> HostBridge() { return Launcher::Service<AppBridgeService>(); }

// For calls that nobody misses while the launcher does not run. The call's error is logged.
template <class F> void WithHostBridge(F call) {
    if (auto host = HostBridge()) Guard([&] { call(*host); });
}

} // namespace GameLauncher
