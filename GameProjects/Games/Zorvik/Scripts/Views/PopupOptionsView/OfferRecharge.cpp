#include "GameProjects/Games/Zorvik/Scripts/Views/PopupOptionsView/OfferRecharge.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "GameProjects/Games/Zorvik/Scripts/LanguageKey.h"

namespace Zorvik {

Task<> OfferRecharge(std::string refusal, Held<BaseMediator> parent) {
    auto offer =
        PopupOptionsData::TwoButtons("", refusal, Band::Text(LanguageKey::Cancel), Band::Text(LanguageKey::Recharge));
    auto choice = ZorvLobbyController::ExecutePopupOptionsViewCommand(true, offer, parent).first;
    if (co_await choice == EnumPopupOptionType::Right) ZorvLobbyController::ExecuteOpenRechargeCommand();
}

} // namespace Zorvik
