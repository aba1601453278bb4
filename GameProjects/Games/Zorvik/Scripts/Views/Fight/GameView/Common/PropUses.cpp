#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/Common/PropUses.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/FightManager.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/FightScreens.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/LevelData.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "GameProjects/Games/Zorvik/Scripts/LanguageKey.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "engine/core/Format.h"
#include <algorithm>

namespace Zorvik {

std::string PropUsesText(const PropData& prop) {
    int limit = ZorvikFightModel::Ins()->LevelData->GetMaxNumOfPlay(prop.PropType());
    return Format("{}/{}", std::clamp(prop.UsedNum(), 0, 99), std::clamp(limit, 0, 99));
}

bool CheckPropUsable(const PropData& prop) {
    if (prop.IsMaxNumOfPlay())
        Band::Toast(Band::Text(LanguageKey::PropUsedUpInFight));
    else if (prop.IsMaxNumOfRound())
        Band::Toast(Band::Text(LanguageKey::PropUsedUpInRound));
    else if (prop.IsNumNotAvailable())
        ZorvLobbyController::ExecutePopupPurchaseItemViewCommand(
            true, {prop.ItemType(), prop.PropId(), prop.AvailableNum(), FightManager::Ins()->PlayToken()},
            FightScreens::Game());
    else
        return true;
    return false;
}

} // namespace Zorvik
