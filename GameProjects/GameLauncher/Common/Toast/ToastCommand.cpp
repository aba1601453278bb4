#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameLauncher/Views/ToastView/ToastMediator.h"

namespace GameLauncher {

void ToastCommand::ExecuteCore(std::string tip, Held<BaseMediator> parent) {
    if (Launcher::Model<GameConfigModel>()->IsBridge()) return Launcher::Command<ShowToastCommand>()->Execute(tip);
    auto toast = GameGlobalViewMediator::OpenOverlay<ToastMediator>(parent);
    if (!toast) return;
    // The panel of the toast before may lie under the mask of a box that has opened since.
    toast->ViewObject()->SetAsLastSibling();
    toast->Show(tip);
}

} // namespace GameLauncher
