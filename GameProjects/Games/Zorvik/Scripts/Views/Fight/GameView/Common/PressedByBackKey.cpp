/*
 * Clicks the last of the active keys found under the fight scene's view, the last one found being
 * taken as the topmost.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/Common/PressedByBackKey.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "engine/ui/input/PointerHandler.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

bool PressedByBackKey::PressTopmost() {
    auto keys = ViewHelper::GetMediator<FightSceneViewMediator>()->ViewObject()->GetAllInChildren<PressedByBackKey>();
    if (keys.empty()) return false;
    keys.back()->Get<IClickHandler>()->OnPointerClick({});
    return true;
}

} // namespace Zorvik
