/*
 * Records a play at the moment of choice and, while its turn still stands, carries it out in the
 * model before the server's message does.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/CardPlay.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"

namespace Zorvik {

std::optional<CardPlay> CardPlay::Onto(IM_CardInfo tableCard) {
    auto model = ZorvikFightModel::Ins();
    auto turn = model->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard);
    auto& hand = model->SelfPlayerInfo->CurrentCard;
    if (!turn || !hand) return {};
    return CardPlay{turn, hand->CardInfo, tableCard};
}

bool CardPlay::IsPending() const {
    auto model = ZorvikFightModel::Ins();
    return model && model->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard) == Turn;
}

// With 7 in the hand and 12 on the table, 7 covers 12 there and the hand gets 12. Call it only
// while IsPending holds.
void CardPlay::ApplyAhead() const {
    auto model = ZorvikFightModel::Ins();
    model->CoverCardTable(TableCard, HandCard);
    model->SelfPlayerInfo->UpdateCard(TableCard);
}

} // namespace Zorvik
