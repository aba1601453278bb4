#pragma once
#include "GameLauncher/GameBaseContext.h"
#include "GameLauncher/Model/GameInfoModel.h"

namespace GameLauncher {

// One game from its launch to its end, which is the same for every game and at any moment.
class RunningGame : public Shared {
public:
    // Raises an Error for a game whose context is not part of this program.
    static const TypeInfo& ContextTypeOf(const GameInfo& info);

    explicit RunningGame(GameInfo info);

    const std::string& GameId() const { return _info.GameId; }
    // Empty once disposed.
    const Held<GameBase::GameBaseContext>& GameContext() const { return _gameContext; }
    bool IsGameStart() const { return _isGameStart; }

    // Loads the game's scene, so that no frame shows the lobby, and runs the context's OnLauncher, whose error is
    // logged.
    void Launch();
    // In the next frame, registers and starts the context. False when the game has started already, or is disposed or
    // cancelled before that.
    Task<bool> StartGame(CancellationToken token);
    void OnApplicationFocus(bool hasFocus);
    // Closes and destroys the context, lets go of the host's key and events, unloads the scene, and gives up the
    // package with its downloads. Errors are logged; harmless twice.
    void Dispose();

private:
    GameInfo _info;
    Held<GameBase::GameBaseContext> _gameContext;
    CancellationSource _starting;
    bool _isSceneLoaded = false, _isGameStart = false;
};

} // namespace GameLauncher
