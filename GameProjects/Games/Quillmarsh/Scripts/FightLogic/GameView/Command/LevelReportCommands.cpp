/*
 * Reads the fight's duration at the moment of the call and starts the request with it, unawaited.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Command/LevelReportCommands.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"

namespace Quillmarsh {

void ReportFightDuration() {
    Forget(Game::Command<PostGameDurationCommand>()->Execute(LyricsFightManager::Instance()->FightDuration()));
}

} // namespace Quillmarsh
