#pragma once
#include "GameLauncher/LauncherModule.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace GameLauncher {

// One wish of the host: to start a game, with what it starts with, or to close one.
struct GameMsgData : StartGameRequest {
    int64_t userId = 0;
    std::string projectName;
    bool IsStartGame = true;

    // Without a user id, the one that the token begins with; raises an Error for a token that has none.
    int64_t UserId() const;
};

} // namespace GameLauncher
