/*
 * Binds the static shortcuts to what is behind them: Context looks up the TovrinContext at each
 * call, while the user id and the toast come from the launcher, not from the game's context.
 */
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"
#include "GameProjects/GameLauncher/Common/Toast/ToastCommand.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/GameStartParamsModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/TovrinContext.h"

namespace Tovrin {

Held<BaseContext> Quiz::Context() { return Contexts::Get<TovrinContext>(); }

int64_t Quiz::UserId() { return Launcher::Model<GameStartParamsModel>()->UserId(); }

void Quiz::Toast(std::string text) { Launcher::Command<ToastCommand>()->Execute(std::move(text)); }

} // namespace Tovrin
