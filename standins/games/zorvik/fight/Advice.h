#pragma once
#include "standins/games/zorvik/fight/Fight.h"

namespace StandIns::CatBand::Arena {

// What a good player who knows every answer would do.
struct Advice {
    // Sing is the take that runs, and SingSong a song for the singer card.
    enum Deed { Pick, Play, Pass, Choose, Sing, Answer, SingSong, Revive, GiveUp };

    Deed deed;
    // In words: "play sing 10 on 5 (row 2, column 2)".
    std::string hint;
    // The card to pick or to play, and the one on the table.
    int cardId = 0, targetCardId = 0;
    // Also the snippet's id.
    int songId = 0;
    // Questions and answers count from 1.
    int questionNumber = 0, answerId = 0;
};

// For the user; none while nothing is asked of them. The game may still be showing what came before.
std::optional<Advice> Advise(const Fight& fight);
// Phase, HP, table, hands and the advice.
Lines Describe(const Fight& fight);

} // namespace StandIns::CatBand::Arena
