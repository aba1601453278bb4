#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"

namespace Zorvik {

bool GameCard::IsCanDrag() const {
    auto fight = ZorvikFightModel::Ins();
    if (ShowCardType != ZorvikShowCardType::HandCard || !fight) return false;
    auto turn = fight->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard);
    auto player = turn ? fight->GetPlayerData(turn->userId) : nullptr;
    return player && player->IsSelf() && player->CurrentCard && player->CurrentCard->CardId() == CardId();
}

void GameCard::SetIsEnableDrag(bool enable) {
    _isEnableDrag = enable;
    if (!enable) CancelDrag();
}

// PENDING: taps, the drag and their flights.
void GameCard::OnClickGameCardBtn() {}

} // namespace Zorvik
