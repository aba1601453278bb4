/*
 * Looks up the game's context, user and toast command afresh on each call and keeps none of them.
 */
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/GameLauncher/Common/Toast/ToastCommand.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/GameStartParamsModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "framework/mvs/Contexts.h"

namespace Zorvik {

Held<BaseContext> Band::Context() { return Contexts::Get<ZorvikContext>(); }

int64_t Band::UserId() { return Launcher::Model<GameStartParamsModel>()->UserId(); }

void Band::Toast(std::string text) {
    // Without a toast command the text is dropped silently.
    if (auto toast = Command<ToastCommand>()) toast->Execute(std::move(text));
}

} // namespace Zorvik
