#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/Panels/BottomPropsPanel/BottomPropsPanel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/GameExitPopupView/GameExitPopupMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/PassLevelPopupView/PassLevelPopupMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/PausePopupView/PausePopupMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/PropsDrawPanel/PropsDrawPanel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/TimeOverPopupView/TimeOverPopupMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/Prop/ProUsingHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"

namespace Quillmarsh {

TypeList PropTypes() {
    return {
        Declare<ProUsingHelper>(),
        Declare<UIFlyEfiice>(),
        Declare<FlyIconItem>(),
        Declare<PropItem>(),
        Declare<BottomPropsPanel>(),
        Declare<FrozenEffectUI>(),
        Declare<PropsDrawPanel>(),
        Declare<SwitchButton>(),
        Declare<PassLevelStarPlayAudio>(),
        Declare<PausePopupView>(),
        Declare<PausePopupMediator>(ViewInfoAttribute{"PausePopupView", &TypeOf<PausePopupView>()}),
        Declare<GameExitPopupView>(),
        Declare<GameExitPopupMediator>(ViewInfoAttribute{"GameExitPopupView", &TypeOf<GameExitPopupView>()}),
        Declare<TimeOverPopupView>(),
        Declare<TimeOverPopupMediator>(ViewInfoAttribute{"TimeOverPopupView", &TypeOf<TimeOverPopupView>()}),
        Declare<PassLevelPopupView>(),
        Declare<PassLevelPopupMediator>(ViewInfoAttribute{"PassLevelPopupView", &TypeOf<PassLevelPopupView>()}),
    };
}

} // namespace Quillmarsh
