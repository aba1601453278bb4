/*
 * Gathers the component, view and mediator types used for choosing, switching and unlocking levels
 * into one type list.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/BuffTipPanel/BuffTipPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/DifficultyBackGroundPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelBossPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeButtonPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeInfoPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SwitchLevelView/LevelItems.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SwitchLevelView/SwitchLevelMediator.h"
#include "Zorvik/Scripts/Views/UnLockLevelView/UnLockLevelMediator.h"
#include "Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

// Each type named here comes from a header included above, so adding a type means including its
// header as well. Items and the groups that hold them are listed separately, as BaseLevelItem and
// LevelItemGroup show.
TypeList SelectTypes() {
    return {
        Types<DifficultyBackGroundPanel, LevelBossPanel, LevelBossActor, BossSwitchSlider, LevelStageInfo,
              LevelStageBuffItem, LevelPassInfo, UnLockTipInfo, BuffTipPanel, BestScoreNode, BestDamageNode,
              DifficultyNodeAlphaCtrl, ModeInfoPanel, ModeButtonPanel, ModeButton, BaseLevelItem, LevelItemGroup,
              SwitchLevelView, SwitchLevelMediator, UnLockLevelView, UnLockLevelMediator>(),
    };
}

} // namespace Zorvik
