#pragma once
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Testing/TovrinFixture.h"
#include "standins/games/tovrin/TovrinStandIn.h"

namespace Tovrin {

// A short duel against the server, entered without touching a screen. The first card is always the right one.
class DuelFixture : public TovrinFixture {
protected:
    static bool IsIn(EnumStateMachineType state) { return FightManager::Instance()->CurrentProgress() == state; }
    StandIns::SongQuiz::Duel& Duel() { return *world.games.Get<StandIns::TovrinStandIn>().CurrentDuel(); }

    // Up to the sprite pick of a duel with these kinds of question: "guide emoji".
    void Meet(const std::string& questions);
    // Starts the game first, and then meets a rival.
    void Begin(const std::string& questions);
    void Pick(int spriteId = 1);
    void Reach(EnumStateMachineType state);
    // Returns when the snapshot has been replayed.
    void Resync();
};

} // namespace Tovrin
