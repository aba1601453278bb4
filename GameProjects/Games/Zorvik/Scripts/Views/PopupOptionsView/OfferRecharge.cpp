/*
 * Shows the refusal with Cancel and Recharge keys and waits for the answer. Only the right key
 * opens the recharge page; any other end, a cancelled question included, does nothing.
 */
#include "Zorvik/Scripts/Views/PopupOptionsView/OfferRecharge.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"

namespace Zorvik {

Task<> OfferRecharge(std::string refusal, Held<BaseMediator> parent) {
    auto offer =
        PopupOptionsData::TwoButtons("", refusal, Game::Text(LanguageKey::Cancel), Game::Text(LanguageKey::Recharge));
    auto choice = ZorvLobbyController::ExecutePopupOptionsViewCommand(true, offer, parent).first;
    if (co_await choice == EnumPopupOptionType::Right) ZorvLobbyController::ExecuteOpenRechargeCommand();
}

} // namespace Zorvik
