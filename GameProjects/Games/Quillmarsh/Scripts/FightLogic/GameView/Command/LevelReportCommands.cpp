#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/Command/LevelReportCommands.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/GameRequest.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/UserDataService.h"

namespace Quillmarsh {

Task<bool> PostEnterFirstLevelCommand::ExecuteCore() {
    co_return (co_await GameRequest::OrLogged(UserDataService::Ins()->PostEnterFirstLevel())).has_value();
}

Task<bool> PostGameDurationCommand::ExecuteCore(int seconds) {
    co_return (co_await GameRequest::OrLogged(UserDataService::Ins()->PostGameDuration(seconds))).has_value();
}

void ReportFightDuration() {
    Forget(Puzzle::Command<PostGameDurationCommand>()->Execute(LyricsFightManager::Instance()->FightDuration()));
}

} // namespace Quillmarsh
