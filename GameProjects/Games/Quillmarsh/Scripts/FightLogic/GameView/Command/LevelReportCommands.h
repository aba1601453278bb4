#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"

namespace Quillmarsh {

class PostEnterFirstLevelCommand : public ServerCall<&UserDataService::PostEnterFirstLevel, Manners::Reports.Logged()> {
};
// Adds to the time that a daily task counts, and so is not sent again when it may have been heard.
class PostGameDurationCommand : public ServerCall<&UserDataService::PostGameDuration, Manners::Changes.Logged()> {};

// For whoever ends a level: sends its FightDuration, without waiting.
void ReportFightDuration();

} // namespace Quillmarsh
