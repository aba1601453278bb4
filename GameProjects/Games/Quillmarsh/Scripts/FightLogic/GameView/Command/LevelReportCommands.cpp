#include "Quillmarsh/Scripts/FightLogic/GameView/Command/LevelReportCommands.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameRequest.h"
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"

namespace Quillmarsh {

Task<bool> PostEnterFirstLevelCommand::ExecuteCore() {
    co_return (co_await GameRequest::OrLogged(UserDataService::Ins()->PostEnterFirstLevel())).has_value();
}

Task<bool> PostGameDurationCommand::ExecuteCore(int seconds) {
    co_return (co_await GameRequest::OrLogged(UserDataService::Ins()->PostGameDuration(seconds))).has_value();
}

void ReportFightDuration() {
    Forget(Game::Command<PostGameDurationCommand>()->Execute(LyricsFightManager::Instance()->FightDuration()));
}

} // namespace Quillmarsh
