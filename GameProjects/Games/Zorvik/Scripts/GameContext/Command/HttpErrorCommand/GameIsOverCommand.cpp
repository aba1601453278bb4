#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/HttpErrorCommand/GameIsOverCommand.h"

namespace Zorvik {

// PENDING: waits for the fight's commands.
bool GameIsOverCommand::ExecuteCore(int, const std::string&, const Json&, const HttpParams&) { return true; }

} // namespace Zorvik
