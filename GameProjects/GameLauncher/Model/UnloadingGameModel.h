/*
 * Remembers by id which games are between StartUnloadGame and FinishUnloadGame.
 */
#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/ContextItem.h"
#include <set>

namespace GameLauncher {

// The closed games whose packages are being unloaded.
class UnloadingGameModel : public BaseModel {
public:
    bool IsUnloadingGame(const std::string& gameId) const { return _unloadingGames.contains(gameId); }
    void StartUnloadGame(const std::string& gameId) { _unloadingGames.insert(gameId); }
    void FinishUnloadGame(const std::string& gameId) { _unloadingGames.erase(gameId); }

protected:
    void OnDestroy() override { _unloadingGames.clear(); }

private:
    // As a set it does not count: after two starts for one id a single finish ends it, and
    // finishing an unknown id does nothing.
    std::set<std::string> _unloadingGames;
};

} // namespace GameLauncher
