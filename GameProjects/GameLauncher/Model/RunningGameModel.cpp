#include "GameProjects/GameLauncher/Model/RunningGameModel.h"
#include "GameProjects/GameLauncher/Common/Refuse.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"

namespace GameLauncher {

void RunningGameModel::LaunchGame(const GameInfo& info) {
    if (IsRunningGame(info.GameId))
        return Log::Error(LauncherTag, "LaunchGame", "试图启动一个已经启动的游戏", info.GameId);
    GameLauncher::RunningGame::ContextTypeOf(info);
    DisposeRunningGame();
    auto prepared = _updateGames.ValueOr(info.GameId);
    _updateGames.Remove(info.GameId);
    _runningGame = prepared ? prepared : Held(std::make_shared<GameLauncher::RunningGame>(info));
}

bool RunningGameModel::CloseGame(const std::string& gameId) {
    if (gameId.empty()) return Refuse("CloseGame", "游戏ID不能为空");
    if (!_runningGame) return Refuse("CloseGame", "没有正在运行的游戏，无法停止游戏", gameId);
    if (!IsRunningGame(gameId))
        return Refuse("CloseGame", "当前运行的游戏ID与请求停止的游戏ID不匹配", _runningGame->GameId(), gameId);
    DisposeRunningGame();
    return true;
}

bool RunningGameModel::CloseRunningGame() {
    return _runningGame ? CloseGame(_runningGame->GameId()) : Refuse("StopRunningGame", "没有正在运行的游戏");
}

bool RunningGameModel::UpdateGame(const GameInfo& info) {
    if (info.GameId.empty()) return Refuse("UpdateGame", "游戏ID或运行游戏实例不能为空");
    if (_updateGames.Contains(info.GameId)) return Refuse("UpdateGame", "游戏已经在更新中", info.GameId);
    if (IsRunningGame(info.GameId)) return Refuse("UpdateGame", "当前游戏正在运行，无法更新", info.GameId);
    return _updateGames.Add(info.GameId, std::make_shared<GameLauncher::RunningGame>(info));
}

void RunningGameModel::OnApplicationFocus(bool hasFocus) {
    if (auto game = _runningGame) game->OnApplicationFocus(hasFocus);
}

void RunningGameModel::OnDestroy() {
    DisposeRunningGame();
    for (auto& game : std::exchange(_updateGames, {}).Values()) game->Dispose();
}

// The game is still the running one while its own hooks close it.
void RunningGameModel::DisposeRunningGame() {
    auto game = _runningGame;
    if (game) game->Dispose();
    if (_runningGame == game) _runningGame = nullptr;
}

Held<BaseContext> Launcher::GameContext() {
    auto model = Model<RunningGameModel>();
    return model && model->RunningGame() ? model->RunningGame()->GameContext() : nullptr;
}

} // namespace GameLauncher
