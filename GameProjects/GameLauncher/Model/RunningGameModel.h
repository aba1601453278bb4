#pragma once
#include "GameProjects/GameLauncher/Model/RunningGame.h"

namespace GameLauncher {

// The one game that runs now. Its refusals are logged.
class RunningGameModel : public BaseModel {
public:
    // Empty when none runs.
    const Held<GameLauncher::RunningGame>& RunningGame() const { return _runningGame; }
    bool IsRunningGame(const std::string& gameId) const { return _runningGame && _runningGame->GameId() == gameId; }

    // Disposes the game that runs first; not for one that this program lacks, which raises an Error.
    void LaunchGame(const GameInfo& info);
    bool CloseGame(const std::string& gameId);
    bool CloseRunningGame();
    // Launches a game ahead of its start, so that it updates its packages.
    bool UpdateGame(const GameInfo& info);
    void OnApplicationFocus(bool hasFocus);

protected:
    void OnDestroy() override;

private:
    void DisposeRunningGame();

    Held<GameLauncher::RunningGame> _runningGame;
    OrderedMap<std::string, Held<GameLauncher::RunningGame>> _updateGames;
};

namespace Launcher {
// The context of the game that runs; empty when none does.
Held<BaseContext> GameContext();
} // namespace Launcher

} // namespace GameLauncher
