#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

struct GameInfo {
    std::string GameId;
    // The game's context, which the program must have put into the TypeRegistry, and the module that holds it.
    std::string ClassFullName, AssemblyName;
    // A built-in scene: it is loaded before the game's packages are ready.
    std::string GameSceneName;
    // Empty for a game without a package of its own.
    std::string PckageName;
    bool IsAdditiveScene = true;
};

// The table of games: all that the launcher knows of them.
class GameInfoModel : public BaseModel {
public:
    // Null for an unknown game.
    const GameInfo* GetGameInfo(const std::string& gameId) const;
    // Also logs, in the name of whoever asks, that there is no such game.
    const GameInfo* GetGameInfo(const std::string& gameId, std::string_view asker) const;
    const std::vector<GameInfo>& GetAllGameInfos() const;
};

} // namespace GameLauncher
