#include "standins/games/tovrin/TovrinStandIn.h"

namespace StandIns {

TovrinStandIn::TovrinStandIn(World& world) : GameStandIn(world, "Tovrin") {
    ServeHome();
    ServeDuels();
    AddRecordWords();
    AddDuelWords();

    AddKey("New user", "user new");
    AddKey("26 stars", "set points 2600");
    AddKey("5 tickets", "set tickets 5");
    AddKey("Next season", "season next");
    AddKey("Rival leaves", "rival leaves");
    AddKey("Lucky skills", "luck always");
}

SongQuiz::Duel* TovrinStandIn::CurrentDuel() {
    return _duel && _duel->CurrentPhase() != SongQuiz::Duel::Phase::Left ? &*_duel : nullptr;
}

void TovrinStandIn::ForgetUser() {
    LeaveAll();
    _career.Forget();
    _seasonTold = 0;
}

} // namespace StandIns
