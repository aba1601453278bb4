#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"

namespace Zorvik {

// The own hand card put onto a card of the table, as both were when the player chose.
struct CardPlay {
    Held<IM_PreparePlayCardEvent> Turn;
    IM_CardInfo HandCard, TableCard;

    // None outside a turn, and with an empty hand.
    static std::optional<CardPlay> Onto(IM_CardInfo tableCard);

    // False once a message or a snapshot has brought a newer state, which the reply must leave alone.
    bool IsPending() const;
    // The two change places in the model, ahead of the server's message.
    void ApplyAhead() const;
};

} // namespace Zorvik
