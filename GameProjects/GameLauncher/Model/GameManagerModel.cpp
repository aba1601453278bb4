#include "GameProjects/GameLauncher/Model/GameManagerModel.h"
#include "GameProjects/GameLauncher/Model/GameStartParamsModel.h"
#include "GameProjects/GameLauncher/Model/RunningGameModel.h"
#include "framework/mvs/BaseContext.h"
#include <algorithm>

namespace GameLauncher {

bool GameManagerModel::PushGameStartMsg(const StartGameRequest& request) {
    auto& name = request.gameName;
    bool runs = Context()->GetModel<RunningGameModel>()->IsRunningGame(name);
    if (name.empty() || (runs && !HasWaitingClose(name))) return false;
    std::erase_if(_waiting, [&](auto& waiting) { return waiting.IsStartGame || (!runs && waiting.gameName == name); });
    _waiting.push_back({request, true});
    return true;
}

bool GameManagerModel::PushGameCloseMsg(std::string gameName) {
    auto games = Context()->GetModel<RunningGameModel>();
    if (gameName.empty() && games->RunningGame()) gameName = games->RunningGame()->GameId();
    std::erase_if(_waiting, [&](auto& waiting) { return waiting.IsStartGame && waiting.gameName == gameName; });
    if (!games->IsRunningGame(gameName) || HasWaitingClose(gameName)) return false;
    _waiting.push_back({{.gameName = gameName}, false, Context()->GetModel<GameStartParamsModel>()->PagesAnnounced()});
    return true;
}

bool GameManagerModel::HasWaitingClose(const std::string& gameName) const {
    return std::ranges::any_of(_waiting,
                               [&](auto& waiting) { return !waiting.IsStartGame && waiting.gameName == gameName; });
}

Held<GameMsgData> GameManagerModel::PopMsgData() {
    if (_waiting.empty()) return nullptr;
    _progressing = std::make_shared<GameMsgData>(std::move(_waiting.front()));
    _waiting.erase(_waiting.begin());
    return _progressing;
}

void GameManagerModel::ChangeProgressingState(bool isProgressing) {
    if (!_progressing) return;
    if (IsProgressing() && !isProgressing) _progressing = nullptr;
    _isProgressing.Set(isProgressing);
}

Subscription GameManagerModel::ClearProgressAtEnd() {
    return Subscription([self = Self(), request = _progressing] {
        if (request == self->_progressing) self->ChangeProgressingState(false);
    });
}

Subscription GameManagerModel::HoldProgress() {
    ChangeProgressingState(true);
    return ClearProgressAtEnd();
}

} // namespace GameLauncher
