#pragma once
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Model/RunningGame.h"

namespace GameLauncher {

// The host's game and the way from one to the next, where the newest wish wins. It is the game that runs, loading or
// open; or, while the packages of a closed game unload, the one whose start waits for that.
class RunningGameModel : public BaseModel {
public:
    // Empty when none runs.
    const Held<GameLauncher::RunningGame>& RunningGame() const { return _runningGame; }
    bool IsRunningGame(const std::string& gameId) const { return _runningGame && _runningGame->GameId() == gameId; }
    // From a game's end until the next is launched, or until the lobby is ready for one.
    bool IsLeaving() const { return _isLeaving; }

    // Ends the game that runs and launches this one. False, changing nothing, for the game that runs already and for a
    // start that cannot be carried out, which is logged.
    bool StartGame(const GameStart& start);
    // Ends the host's game and goes back to the lobby. Without a name it is whichever there is; false for any other,
    // since a close may come after the next start.
    bool CloseGame(const std::string& gameId = {});

    // Makes it the running one, without starting it. It must be part of this program.
    void LaunchGame(const GameInfo& info);
    // Updates a game's packages ahead of its start, which ends this. Refused, and logged, while any game runs or
    // updates, for they share "Common".
    bool UpdateGame(const GameInfo& info);
    void OnApplicationFocus(bool hasFocus);
    void OnPageCreated();

protected:
    void OnDestroy() override;

private:
    const std::string& HostsGame() const;
    bool CanStart(const GameStart& start) const;
    Task<> FollowWishes();
    void EndRunningGame();
    void ForgetOldPage();
    Task<> UnloadPackages();
    void Start(const GameStart& start);

    Held<GameLauncher::RunningGame> _runningGame;
    CancellationSource _updating;
    // What the host has wished and FollowWishes has not yet carried out. A close comes before a start.
    bool _isCloseWished = false;
    std::optional<GameStart> _wishedStart;
    // While its own calls run, in which the host may already turn elsewhere.
    std::optional<GameStart> _starting;
    bool _isFollowing = false, _isLeaving = false;
    // The host has closed its game since it created the page.
    bool _isPageOld = false;
};

namespace Launcher {
// The context of the game that runs; empty when none does.
Held<BaseContext> GameContext();
} // namespace Launcher

} // namespace GameLauncher
