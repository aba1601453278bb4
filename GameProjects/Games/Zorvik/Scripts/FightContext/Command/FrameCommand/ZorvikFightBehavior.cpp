/*
 * Turns a kind of state message into its action string, by position in a fixed table.
 */
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/ZorvikFightBehavior.h"

namespace Zorvik {

std::string ActionOf(ZorvikFightBehavior behavior) {
    static constexpr std::array Names = {
        "GAME_START",        "ROUND_START",     "PICKED_CARD", "PREPARE_PLAY_CARD",  "SELECT_SNIPPET", "START_SING",
        "SONGQUIZ_PROGRESS", "SINGER_PROGRESS", "PROP_USED",   "CHALLENGE_FINISHED", "DYING",          "GAME_OVER",
        "MEMBER_CHANGE",     "PAUSE",           "CONTINUE",    "INTERRUPT"};
    // Kinds count from 1, the table from 0: RoundStart = 2 reads index 1. Outside 1 to 16, at()
    // throws.
    return std::string("OSTREL_ZORVIK_") + Names.at(size_t(behavior) - 1);
}

} // namespace Zorvik
