#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "foundation/Log.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

// What the last request to close a game carried.
class GameCloseParamsModel : public BaseModel {
public:
    const std::string& GameName() const { return _gameName; }
    bool CloseGameIsEmpty() const { return _gameName.empty(); }

    void SetGameCloseParams(std::string gameName) {
        Log::Info(this, "gameName:", gameName);
        _gameName = std::move(gameName);
    }

private:
    std::string _gameName;
};

} // namespace GameLauncher
