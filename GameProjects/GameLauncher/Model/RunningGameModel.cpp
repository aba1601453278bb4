/*
 * Owns the one game that may run at a time and decides whether it may be launched, closed or
 * updated. The ways to close it and the launch of another game meet in EndRunningGame, which
 * disposes of the game, clears the page mark and then announces the closed state. Updates run only
 * while no game does, and a launch cancels the one under way. A request that does not fit is
 * answered through Refuse.
 */
#include "GameLauncher/Model/RunningGameModel.h"
#include "GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameLauncher/Common/Refuse.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameManagerModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/UpdateRes/UpdateResManager.h"

namespace GameLauncher {

bool RunningGameModel::CloseGame(const std::string& gameId) {
    if (gameId.empty()) return Refuse("CloseGame", "游戏ID不能为空");
    if (!_runningGame) return Refuse("CloseGame", "没有正在运行的游戏，无法停止游戏", gameId);
    // A late request for a former game must not close the one that has taken its place.
    if (!IsRunningGame(gameId))
        return Refuse("CloseGame", "当前运行的游戏ID与请求停止的游戏ID不匹配", _runningGame->GameId(), gameId);
    EndRunningGame();
    return true;
}

bool RunningGameModel::CloseRunningGame() {
    return _runningGame ? CloseGame(_runningGame->GameId()) : Refuse("StopRunningGame", "没有正在运行的游戏");
}

void RunningGameModel::EndRunningGame() {
    if (!_runningGame) return;
    // It is still the running one while its own hooks close it, and what it asks to leave by needs the page.
    _runningGame->Dispose();
    // The field is emptied before the state command below runs, so whoever reacts to it finds no
    // running game. The id is copied because the game may be released at the end of this
    // statement.
    auto gameId = std::exchange(_runningGame, nullptr)->GameId();
    Context()->GetModel<GameStartParamsModel>()->ForgetLeftPage();
    Context()->GetCommand<ChangeStateCommand>()->Execute(EOstrelState::CloseGame, gameId);
}

void RunningGameModel::LaunchGame(const GameInfo& info) {
    // Launching the same id again leaves the running game untouched instead of restarting it.
    if (IsRunningGame(info.GameId)) return void(Refuse("LaunchGame", "试图启动一个已经启动的游戏", info.GameId));
    EndRunningGame();
    _updating.Cancel();
    // The former game has ended by now, so if the constructor raises for an unknown context class,
    // no game is running.
    _runningGame = std::make_shared<GameLauncher::RunningGame>(info);
    _runningGame->Launch();
}

bool RunningGameModel::UpdateGame(const GameInfo& info) {
    // The package name, not the game id, selects what to update, and it must name a member of
    // EGameName.
    auto game = ParseEnum<EGameName>(info.PckageName);
    if (!game) return Refuse("UpdateGame", "游戏ID或运行游戏实例不能为空");
    if (_runningGame || Context()->GetModel<GameManagerModel>()->IsProgressing())
        return Refuse("UpdateGame", "当前游戏正在运行，无法更新", info.GameId);
    auto updates = UpdateResManager::Instance();
    if (updates->CurrentUpdateState() != EUpdateResState::Idle)
        return Refuse("UpdateGame", "游戏已经在更新中", info.GameId);
    // The check runs on after this method returns, so true means only that it has begun. It stops
    // when a game is launched or the context's own token is cancelled.
    Forget(updates->CheckUpdateRes(UpdateResConfig::ForGame(*game), _updating.Renew({Context()->Token()})));
    return true;
}

void RunningGameModel::OnApplicationFocus(bool hasFocus) {
    // One that is ending has no context any more.
    if (auto game = _runningGame; game && game->GameContext()) game->OnApplicationFocus(hasFocus);
}

Held<BaseContext> Launcher::GameContext() {
    // Null without the model, without a game, and also while a game is being disposed of, so
    // callers have to check.
    auto model = Model<RunningGameModel>();
    return model && model->RunningGame() ? model->RunningGame()->GameContext() : nullptr;
}

} // namespace GameLauncher
