#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/BuffTipPanel/BuffTipPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/DifficultyBackGroundPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelBossPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeButtonPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeInfoPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/SwitchLevelView/LevelItems.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/SwitchLevelView/SwitchLevelMediator.h"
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
        Declare<LevelStageInfo>(),
        Declare<LevelStageBuffItem>(),
        Declare<LevelPassInfo>(),
        Declare<UnLockTipInfo>(),
        Declare<BuffTipPanel>(),
        Declare<BestScoreNode>(),
        Declare<BestDamageNode>(),
        Declare<DifficultyNodeAlphaCtrl>(),
        Declare<ModeInfoPanel>(),
        Declare<ModeButtonPanel>(),
        Declare<ModeButton>(),
        Declare<BaseLevelItem>(),
        Declare<LevelItemGroup>(),
        Declare<SwitchLevelView>(),
        Declare<SwitchLevelMediator>(ViewInfoAttribute{"SwitchLevelView", &TypeOf<SwitchLevelView>()}),
        Declare<UnLockLevelView>(),
        Declare<UnLockLevelMediator>(ViewInfoAttribute{"UnLockLevelView", &TypeOf<UnLockLevelView>()}),
    };
}

} // namespace Zorvik
