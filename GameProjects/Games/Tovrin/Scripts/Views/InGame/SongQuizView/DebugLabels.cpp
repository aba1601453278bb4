/*
 * Shows a label while the fight manager is in its replay test mode, and otherwise switches its own
 * object off.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/DebugLabels.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"

namespace Tovrin {

void ReplayTestModelText::Awake() {
    auto manager = FightManager::Instance();
    bool isOn = manager && manager->IsReplayTestModel;
    if (isOn) DebugText->SetText("自动回放对局中...");
    Owner()->SetActive(isOn);
}

} // namespace Tovrin
