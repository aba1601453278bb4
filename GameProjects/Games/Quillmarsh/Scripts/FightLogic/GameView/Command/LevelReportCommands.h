#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"

namespace Quillmarsh {

class PostEnterFirstLevelCommand : public ServerCall<&UserDataService::PostEnterFirstLevel, Manners::Reports.Logged()> {
};
class PostGameDurationCommand : public ServerCall<&UserDataService::PostGameDuration, Manners::Reports.Logged()> {};

// For whoever ends a level: sends its FightDuration, without waiting.
void ReportFightDuration();

} // namespace Quillmarsh
