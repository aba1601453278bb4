#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Animation/ExpandDescriptionAnim.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/BuffTipPanel/BuffTipPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/DifficultyBackGroundPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelBossPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeButtonPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeInfoPanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeView.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList MatchTypes() {
    return {
        Declare<SelectGameModeView>(),
        Declare<SelectGameModeMediator>(ViewInfoAttribute{
            .AssetAddress = "SelectGameModeView", .ViewType = &TypeOf<SelectGameModeView>(), .IsFullscreen = true}),
        Declare<RoomPageTransitionAnim>(),
        Declare<TeamPageMatchAnim>(),
        Declare<ExpandDescriptionAnim>(),
        Declare<MatchPanel>(),
    };
}

} // namespace Zorvik
