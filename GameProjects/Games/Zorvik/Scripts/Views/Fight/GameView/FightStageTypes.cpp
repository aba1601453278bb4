#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/BloodEffect/PlayerBloodEffect.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/EnvironmentView/EnvironmentMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/EnvironmentView/EnvironmentView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/Figures/FightCatUI.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameTopView/GameTopMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameTopView/GameTopView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerItem.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerView.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList FightStageTypes() {
    return {
        Declare<GameView>(),
        Declare<GameMediator>(ViewInfoAttribute{"GameView", &TypeOf<GameView>(), false, "", true}),
        Declare<GameTopView>(),
        Declare<GameTopMediator>(ViewInfoAttribute{"GameTopView", &TypeOf<GameTopView>()}),
        Declare<EnvironmentView>(),
        Declare<EnvironmentMediator>(ViewInfoAttribute{"EnvironmentView", &TypeOf<EnvironmentView>()}),
        Declare<PlayerView>(),
        Declare<PlayerItem>(),
        Declare<FightCatUI>(),
        Declare<FightBossUI>(),
        Declare<PlayerBloodEffect>(),
    };
}

} // namespace Zorvik
