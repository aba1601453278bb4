#pragma once
#include "GameLauncher/LauncherModule.h"
#include "foundation/Log.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

// Whom the host's last close meant. A game's end may have another cause, so none decides by this what it does there.
class GameCloseParamsModel : public BaseModel {
public:
    void SetGameCloseParams(const std::string& gameName) {
        Log::Info(this, "gameName:", gameName);
        _gameName = gameName;
    }
    const std::string& GameName() const { return _gameName; }
    bool CloseGameIsEmpty() const { return _gameName.empty(); }

private:
    std::string _gameName;
};

} // namespace GameLauncher
