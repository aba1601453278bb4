#include "GameProjects/Games/Zorvik/Scripts/Views/LoadGameView/LoadGameMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/BuffTipPanel/BuffTipPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/DifficultyBackGroundPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelBossPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeButtonPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeInfoPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/UnLockLevelView/UnLockLevelMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList SelectTypes() {
    return {
        Declare<DifficultyBackGroundPanel>(),
        Declare<LevelBossPanel>(),
        Declare<LevelBossActor>(),
        Declare<BossSwitchSlider>(),
        Declare<BuffTipPanel>(),
        Declare<ModeInfoPanel>(),
        Declare<ModeButtonPanel>(),
        Declare<LoadGameMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
        Declare<UnLockLevelMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
    };
}

} // namespace Zorvik
