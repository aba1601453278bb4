#pragma once
#include "GameProjects/GameLauncher/GameBaseContext.h"
#include "GameProjects/GameLauncher/Model/GameInfoModel.h"

namespace GameLauncher {

// One game from its launch until it is disposed.
class RunningGame : public Shared {
public:
    // Raises an Error for a game whose context is not part of this program.
    static const TypeInfo& ContextTypeOf(const GameInfo& info);

    // Makes the game's context and runs its OnLauncher, whose error is logged.
    explicit RunningGame(GameInfo info);

    const std::string& GameId() const { return _info.GameId; }
    // Empty once disposed.
    const Held<GameBase::GameBaseContext>& GameContext() const { return _gameContext; }
    bool IsGameStart() const { return _isGameStart; }

    // In the next frame, loads the game's scene, then registers and starts its context. False when the game has
    // started already, or is disposed or cancelled before that.
    Task<bool> StartGame(CancellationToken token);
    void OnApplicationFocus(bool hasFocus);
    // Closes and destroys the context, then unloads the scene. Errors are logged; harmless twice.
    void Dispose();

private:
    GameInfo _info;
    Held<GameBase::GameBaseContext> _gameContext;
    CancellationSource _starting;
    bool _isSceneLoaded = false, _isGameStart = false;
};

} // namespace GameLauncher
