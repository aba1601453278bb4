/*
 * Writes a prop's uses as text and decides whether it can be used now, telling the player when it
 * cannot.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/Common/PropUses.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/LevelData.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "engine/core/Format.h"
#include <algorithm>

namespace Zorvik {

// Both numbers are held within 0 to 99, so 120 uses of 3 would read "99/3".
std::string PropUsesText(const PropData& prop) {
    int limit = ZorvikFightModel::Ins()->LevelData->GetMaxNumOfPlay(prop.PropType());
    return Format("{}/{}", std::clamp(prop.UsedNum(), 0, 99), std::clamp(limit, 0, 99));
}

// The limits are tested before the stock, so a prop that has reached one is not offered for sale.
bool CheckPropUsable(const PropData& prop, CancellationToken offer) {
    if (prop.IsMaxNumOfPlay())
        Game::Toast(LanguageKey::PropUsedUpInFight);
    else if (prop.IsMaxNumOfRound())
        Game::Toast(LanguageKey::PropUsedUpInRound);
    else if (prop.IsNumNotAvailable())
        ZorvLobbyController::ExecutePopupPurchaseItemViewCommand(
            true, {prop.ItemType(), prop.PropId(), prop.AvailableNum(), offer}, FightScreens::Game());
    else
        return true;
    // Also the answer when a purchase is offered: the call does not wait for it, so the caller has
    // to check again afterwards.
    return false;
}

} // namespace Zorvik
