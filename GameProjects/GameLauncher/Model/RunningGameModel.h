#pragma once
#include "GameLauncher/Model/RunningGame.h"

namespace GameLauncher {

// The game that runs, loading or open. What the host wishes goes through GameManagerModel.
class RunningGameModel : public BaseModel {
public:
    // Empty when none runs.
    const Held<GameLauncher::RunningGame>& RunningGame() const { return _runningGame; }
    bool IsRunningGame(const std::string& gameId) const { return _runningGame && _runningGame->GameId() == gameId; }

    // Makes it the running one, without starting it, and ends the one before. It must be part of this program. Refused,
    // and logged, for the game that runs already.
    void LaunchGame(const GameInfo& info);
    // Ends the game that runs, and tells the host. False, and logged, for any other and when there is none.
    bool CloseGame(const std::string& gameId);
    bool CloseRunningGame();

    // Updates a game's packages ahead of its start, which ends this. Refused, and logged, while any game runs or
    // updates, for they share "Common".
    bool UpdateGame(const GameInfo& info);
    void OnApplicationFocus(bool hasFocus);

protected:
    void OnDestroy() override { EndRunningGame(); }

private:
    void EndRunningGame();

    Held<GameLauncher::RunningGame> _runningGame;
    CancellationSource _updating;
};

namespace Launcher {
// The context of the game that runs; empty when none does.
Held<BaseContext> GameContext();
} // namespace Launcher

} // namespace GameLauncher
