#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "engine/core/Fields.h"
#include <string>

namespace GameLauncher {

// What a deployment supplies; none of it is built in.
struct LauncherSettings {
    // Where asset packages come from: ".../Bundles" and ".../download/Ostrel/Vantu/Bundles/".
    std::string testCdnHost, localCdnHost;
    FIELDS(testCdnHost, localCdnHost)

    // The settings last until the frame is reset.
    static void Configure(LauncherSettings settings);
    static const LauncherSettings& Current();
};

} // namespace GameLauncher
