/*
 * Answers from the launcher's context, not a game's, so that the user's id and the toast do not
 * depend on which game runs.
 */
#include "GameLauncher/Common/GameScope.h"
#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"

namespace GameLauncher {

int64_t CurrentUserId() { return Launcher::Model<GameStartParamsModel>()->UserId(); }

void ShowToast(std::string words) { Launcher::Command<ToastCommand>()->Execute(std::move(words)); }

} // namespace GameLauncher
