#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SongQuizView/DebugLabels.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/GameConfigModel.h"
#include "GameProjects/Games/Tovrin/Scripts/FightContext/FightManager.h"

namespace Tovrin {

void HotFixTipText::Awake() {
    auto config = Launcher::Model<GameConfigModel>();
    bool isOn = config && config->IsHotFixMode();
    if (isOn) DebugText->SetText("HotFix:" + config->GetGameCodeVersion(EGameName::Tovrin));
    Owner()->SetActive(isOn);
}

void ReplayTestModelText::Awake() {
    auto manager = FightManager::Instance();
    bool isOn = manager && manager->IsReplayTestModel;
    if (isOn) DebugText->SetText("自动回放对局中...");
    Owner()->SetActive(isOn);
}

} // namespace Tovrin
