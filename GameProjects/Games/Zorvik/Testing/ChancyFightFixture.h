#pragma once
#include "Zorvik/Testing/FightFixture.h"
#include "setup/testing/ChancyFixture.h"
#include "standins/games/zorvik/ZorvikStandIn.h"

namespace Zorvik {

// For the tests in which chance has a hand. They take the roads that a person takes, by taps alone.
class ChancyFightFixture : public ChancyFixture<FightFixture> {
protected:
    ChancyFightFixture();

    StandIns::ZorvikStandIn& StandIn() { return world.games.Get<StandIns::ZorvikStandIn>(); }

    // Taps the first of the keys that is free, again and again, until the condition holds.
    void WalkUntil(const std::function<bool()>& holds, const std::vector<std::string>& keys);
    // From the home until the server has begun: with a stranger on the newest level, or in the newest save.
    void WalkIntoFight();
    void WalkIntoSave();
    // Answers and backs out of whatever is open, until the home is free. Fails where there is no way on.
    void WalkHome();
    static bool IsHomeFree();

    // On a screen at rest; see ChancyFixture.
    void TryBack();

    // Makes the good player's move if there is one, as far as the screen lets it.
    bool TryMove();

    // The person could see whatever the server has sent, and all of it has been shown.
    bool HasShownAll();
    // All of it has been shown, in a phase in which the table lies open and nothing moves.
    bool IsAtTable();

private:
    void WatchSeat();
    bool IsFightKnown();
    bool IsShowReported();
    bool TapFirstFree(const std::vector<std::string>& keys);

    bool _hasBeenGivenUp = false;
};

} // namespace Zorvik
