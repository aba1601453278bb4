#pragma once
#include "Zorvik/Scripts/Views/Fight/RequestCommand/RoundCall.h"

// What the player asks of the server in a turn, as commands of the fight's context.
namespace Zorvik {

class ConfirmSelectCardCommand : public RoundCall<&FightApiService::PlayerSelectCard, Manners::Changes.Shown()> {};
// Plays the hand card onto one of the table.
class ConfirmReplaceCardCommand : public RoundCall<&FightApiService::PlayerPlayCard, Manners::Changes.Shown()> {};

// Uses a hammer or an eraser on a card, or a swap on the card 0; true when the server has accepted it. The use is
// counted, and the table is masked until its message has been shown.
class UseTurnPropCommand : public BaseCommandResultAsync<bool, ZorvikPropType, int> {
    Task<bool> ExecuteCore(ZorvikPropType propType, int cardId) override;
};

} // namespace Zorvik
