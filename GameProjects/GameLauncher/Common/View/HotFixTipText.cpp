/*
 * Shows its object only in hot-fix mode, with the game's code version; without a configuration it
 * is hidden too.
 */
#include "GameLauncher/Common/View/HotFixTipText.h"
#include "GameLauncher/GameLauncherContext.h"

namespace GameLauncher {

void HotFixTipText::Awake() {
    auto config = Launcher::Model<GameConfigModel>();
    bool isOn = config && config->IsHotFixMode();
    if (isOn) DebugText->SetText("HotFix:" + config->GetGameCodeVersion(Game));
    Owner()->SetActive(isOn);
}

} // namespace GameLauncher
