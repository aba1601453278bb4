#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Fields.h"
#include <map>
#include <string>
#include <vector>

namespace GameLauncher {

// What a deployment supplies; none of it is built in.
struct LauncherSettings {
    // Where asset packages come from: ".../Bundles" and ".../download/Ostrel/Vantu/Bundles/".
    std::string testCdnHost, localCdnHost;
    // Where event reports and crash reports are posted; without one, none leaves the device.
    std::string eventReportUrl, crashReportUrl;
    // The accounts that the developers' start panel offers, by the names of project and environment.
    std::map<std::string, std::map<std::string, std::vector<std::string>>> projectToEnvToUserIdList;
    FIELDS(testCdnHost, localCdnHost, eventReportUrl, crashReportUrl, projectToEnvToUserIdList)

    // The settings last until the frame is reset.
    static void Configure(LauncherSettings settings);
    static const LauncherSettings& Current();
};

} // namespace GameLauncher
