/*
 * Gathers in one list the types behind the props: their helper, the flying icon, the bar of keys
 * and the effects, together with the level's popups.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/BottomPropsPanel/BottomPropsPanel.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/GameExitPopupView/GameExitPopupMediator.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PassLevelPopupView/PassLevelPopupMediator.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PausePopupView/PausePopupMediator.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PropsDrawPanel/PropsDrawPanel.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/TimeOverPopupView/TimeOverPopupMediator.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/ProUsingHelper.h"
#include "Quillmarsh/Scripts/QuillmarshTypes.h"

namespace Quillmarsh {

// The prop actions themselves are not listed, since they are plain shared objects made with
// std::make_shared, by the rows in Props.cpp or by ProUsingHelper.
TypeList PropTypes() {
    return {
        Types<ProUsingHelper, UIFlyEfiice, FlyIconItem, PropItem, BottomPropsPanel, FrozenEffectUI, PropsDrawPanel,
              SwitchButton, PassLevelStarPlayAudio, PausePopupView, PausePopupMediator, GameExitPopupView,
              GameExitPopupMediator, TimeOverPopupView, TimeOverPopupMediator, PassLevelPopupView,
              PassLevelPopupMediator>(),
    };
}

} // namespace Quillmarsh
