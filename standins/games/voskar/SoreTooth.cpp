/*
 * Keeps the rules of a match by checking a tooth before anything changes, so a refused call leaves
 * the state as it was. A round runs from BeginRound through SetSore to presses until one bites.
 */
#include "standins/games/voskar/SoreTooth.h"
#include "engine/core/Error.h"
#include "engine/core/Format.h"
#include <algorithm>

namespace StandIns::Snapper {

void SoreTooth::SetSore(int tooth) {
    if (IsOver()) throw Error("The match is over");
    RequireStanding(tooth);
    _sore = tooth;
}

bool SoreTooth::Press(int tooth) {
    if (!_sore) throw Error("No tooth is sore");
    RequireStanding(tooth);
    _pressed.push_back(tooth);
    Side other = _turn == Side::User ? Side::Rival : Side::User;
    // A miss passes the turn. A bite leaves _turn untouched, which is how the bitten side comes to
    // begin the next round.
    if (tooth != _sore) {
        _turn = other;
        return false;
    }
    _pulled.push_back(tooth);
    _points[int(other)]++;
    // Zero makes Press raise until SetSore names another tooth.
    _sore = 0;
    return true;
}

bool SoreTooth::Stands(int tooth) const {
    return tooth >= 1 && tooth <= Teeth && !std::ranges::count(_pressed, tooth) && !std::ranges::count(_pulled, tooth);
}

std::vector<int> SoreTooth::Standing() const {
    std::vector<int> teeth;
    for (int tooth = 1; tooth <= Teeth; ++tooth)
        if (Stands(tooth)) teeth.push_back(tooth);
    return teeth;
}

void SoreTooth::RequireStanding(int tooth) const {
    if (!Stands(tooth)) throw Error(Format("Tooth {} does not stand", tooth));
}

} // namespace StandIns::Snapper
