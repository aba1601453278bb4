/*
 * Registers the requests, words and keys of the song quiz when it is made, and clears what it
 * knows of a user on demand.
 */
#include "standins/games/tovrin/TovrinStandIn.h"

namespace StandIns {

TovrinStandIn::TovrinStandIn(World& world) : GameStandIn(world, "Tovrin") {
    ServeHome();
    ServeDuels();
    AddRecordWords();
    AddDuelWords();

    AddCostlyKey("New user", "新用户", "user new");
    AddCostlyKey("26 stars", "26 颗星", "set points 2600");
    AddKey("5 tickets", "5 张门票", "give tickets 5");
    AddCostlyKey("Next season", "下个赛季", "season next");
    AddKey("Rival leaves", "对手离开", "rival leaves");
    AddKey("Lucky skills", "技能必触发", "luck always");
}

// A duel can still be held after the user has left it, so its phase is checked too.
SongQuiz::Duel* TovrinStandIn::CurrentDuel() {
    return _duel && _duel->CurrentPhase() != SongQuiz::Duel::Phase::Left ? &*_duel : nullptr;
}

void TovrinStandIn::ForgetUser() {
    LeaveAll();
    _career.Forget();
    _seasonTold = 0;
}

} // namespace StandIns
