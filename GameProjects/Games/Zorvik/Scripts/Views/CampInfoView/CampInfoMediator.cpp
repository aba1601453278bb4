/*
 * Fills a popup with one camp's card, and shows it from the card's callback.
 */
#include "Zorvik/Scripts/Views/CampInfoView/CampInfoMediator.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"

namespace Zorvik {

void CampInfoMediator::InitView() {
    View()->CloseButton->OnClick([this] { Close(); });
}

void CampInfoMediator::ReLoadView(ZorvikDefines::EnumMBTIType campType) {
    View()->Card->Show(campType, LanguageKey::Personalities, [this] { Forget(AsyncShowView(1)); });
}

// Closing goes through the lobby's controller, the mediator does not remove itself.
void CampInfoMediator::Close() { ZorvLobbyController::ExecuteCampInfoViewCommand(false); }

} // namespace Zorvik
