#include "GameLauncher/Model/GameManagerModel.h"
#include "GameLauncher/Command/CommonGameCommand/CheckGameStartOrCloseCommand.h"
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/Model/GameDynamicParamsModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Model/RunningGameModel.h"

namespace GameLauncher {

bool GameManagerModel::PushGameStartMsg(const GameMsgData& start) {
    // One that waits takes the newer parameters.
    bool isWaiting = HasMsgData() && _gameMsgDatas.back().IsStartGame;
    if (start.gameName.empty() || (!isWaiting && start.gameName == HostsGame()) || !CanStart(start)) return false;
    std::erase_if(_gameMsgDatas, [](auto& wish) { return wish.IsStartGame; });
    Push(start);
    return true;
}

bool GameManagerModel::PushGameCloseMsg(const std::string& gameName) {
    GameMsgData close;
    close.gameName = HostsGame();
    close.IsStartGame = false;
    if (close.gameName.empty() || (!gameName.empty() && gameName != close.gameName)) return false;
    // What the host tells from now on is the next game's.
    Context()->GetModel<GameDynamicParamsModel>()->Reset();
    auto params = Context()->GetModel<GameStartParamsModel>();
    params->LeavePage();
    if (!Context()->GetModel<RunningGameModel>()->RunningGame()) params->ForgetLeftPage();
    _gameMsgDatas.clear();
    Push(close);
    return true;
}

// By its newest wish, or else the one that runs; empty when there is none.
std::string GameManagerModel::HostsGame() const {
    if (auto newest = HasMsgData() ? std::optional(_gameMsgDatas.back()) : _runProgressingGame)
        return newest->IsStartGame ? newest->gameName : "";
    auto running = Context()->GetModel<RunningGameModel>()->RunningGame();
    return running ? running->GameId() : "";
}

bool GameManagerModel::CanStart(const GameMsgData& start) const {
    auto* info = Context()->GetModel<GameInfoModel>()->GetGameInfo(start.gameName, "StartGameCmd");
    return info && OrDefault(false, [&] {
               RunningGame::ContextTypeOf(*info);
               start.UserId();
               return true;
           });
}

void GameManagerModel::Push(GameMsgData wish) {
    _gameMsgDatas.push_back(std::move(wish));
    Forget(Context()->GetCommand<CheckGameStartOrCloseCommand>()->Execute());
}

std::optional<GameMsgData> GameManagerModel::PopMsgData() {
    if (!HasMsgData()) return {};
    _runProgressingGame = _gameMsgDatas.front();
    _gameMsgDatas.erase(_gameMsgDatas.begin());
    return _runProgressingGame;
}

void GameManagerModel::ChangeProgressingState(bool isProgressing) {
    if (!_runProgressingGame) return;
    if (!isProgressing) _runProgressingGame.reset();
    _isProgressing.Set(isProgressing);
}

void GameManagerModel::OnDestroy() {
    _gameMsgDatas.clear();
    ChangeProgressingState(false);
    _isProgressing.Dispose();
}

} // namespace GameLauncher
