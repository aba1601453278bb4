#pragma once
#include "GameLauncher/Model/GameConfig.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

// The configuration in force.
class GameConfigModel : public BaseModel {
public:
    void SetGameConfig(GameConfig config) { _config = std::move(config); }
    bool IsBridge() const { return _config.IsBridge; }
    void SetIsBridge(bool isBridge) { _config.IsBridge = isBridge; }
    // Whether it is a delivered one.
    bool IsHotFixMode() const { return _isHotFixMode; }
    void SetHotFixModeTip(bool isHotFixMode) { _isHotFixMode = isHotFixMode; }

    // The first entry for the game; null, or empty, when it has none.
    GameConfigData* GetGameConfigData(EGameName game);
    const GameResConfigData* GetGameResConfig(EGameName game);
    std::string GetGameCodeVersion(EGameName game);
    std::string GetGameResVersion(EGameName game);

private:
    GameConfig _config;
    bool _isHotFixMode = false;
};

} // namespace GameLauncher
