#pragma once
#include "GameLauncher/Define/EGameName.h"
#include "engine/core/Fields.h"

namespace GameLauncher {

// In the order of the engine's PlayMode, under the names that delivered files use.
ENUM(EPlayMode, EditorSimulateMode, OfflinePlayMode, HostPlayMode, WebPlayMode, CustomPlayMode)
ENUM(ECDNType, Release, Test, Local)

// Where a package comes from, and in which version.
struct GameResConfigData {
    EPlayMode PlayMode = EPlayMode::EditorSimulateMode;
    std::string PackageVersion;
    ECDNType LocalResHost = ECDNType::Release;
    FIELDS(PlayMode, PackageVersion, LocalResHost)

    // Empty for Release, whose packages the host app puts in place.
    std::string GetCDNHost() const;
};

struct GameConfigData {
    EGameName GameName = EGameName::Common;
    GameLauncher::GameResConfigData GameResConfigData;
    std::string CodeVersion, ResVersion;
    // What the host is told when one of its user panels is opened.
    std::string UserPanelSource;
    std::vector<std::string> ScenePaths;
    FIELDS(GameName, GameResConfigData, CodeVersion, ResVersion, UserPanelSource, ScenePaths)
};

struct GameConfig {
    // Server requests go through the host app.
    bool IsBridge = false;
    std::vector<GameConfigData> GameConfigList;
    std::string BuildTime;
    FIELDS(IsBridge, GameConfigList, BuildTime)

    // None in a build without one.
    static std::optional<GameConfig> Builtin();
    // The file that the host has delivered, if it can be read. It serves one launch: its folder is deleted.
    static std::optional<GameConfig> OverrideRuntimeConfigByHotUpdate();
};

} // namespace GameLauncher
