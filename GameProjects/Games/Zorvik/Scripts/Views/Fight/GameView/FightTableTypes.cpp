/*
 * Lists the types for the card table, the erase effects, the choice of cards and the card details
 * for registration.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardEraseEffectView/CardEraseEffectView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectHandPlayer.h"
#include "Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

// CardDetailsInfo is listed here, although FightStageTypes includes its header too.
TypeList FightTableTypes() {
    return {
        Types<CardListView, CardEraseEffectView, EraseCardEffect, EraseLineEffect, SelectCardView, SelectCardItem,
              SelectHandPlayer, CardDetailsInfo, CardDetailsView, CardDetailsMediator>(),
    };
}

} // namespace Zorvik
