#pragma once
#include "GameLauncher/Define/EGameName.h"
#include "engine/assets/PackageSetup.h"

namespace GameLauncher {

// One asset package to bring up to date.
struct UpdateResConfig {
    std::string packageName;
    PlayMode playMode = PlayMode::Simulated;
    // Offline mode: the folder that holds the package's folder.
    std::string packageRoot;
    // Host mode: the CDN's base URL, and the version's folder there.
    std::string resHost, resVersion;
    // Which files to download; all when empty.
    std::vector<std::string> resTag;

    // The common package and the game's, as the configuration and the start parameters have them. Raises an Error
    // when either has no entry in the configuration.
    static std::vector<UpdateResConfig> ForGame(EGameName game);

    bool IsComplete() const;
    std::string GetHostServerURL() const;
    PackageSetup Setup() const;
};

} // namespace GameLauncher
