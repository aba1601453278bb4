#pragma once
#include "standins/games/zorvik/Backstage.h"

namespace StandIns {
class GameStandIn;
}

namespace StandIns::CatBand {

// PENDING: z-fight-server takes this file over.
// The user's fight, from GAME_START to GAME_OVER, and the guide's data.
class FightServer {
public:
    // `onEnded` runs once for each fight, before GAME_OVER or INTERRUPT goes out; it writes the user's record.
    FightServer(Backstage&, GameStandIn& /*for AddWords*/,
                std::function<void(const Pairing&, const FightResult&)> /*onEnded*/) {}

    // Both have entered: GAME_START follows.
    void Begin(const Pairing&) {}
    bool IsRunning() const { return false; }
    // Drops a fight without a word and without `onEnded`, for the user is replaced.
    void Abandon() {}
    // For a start of the game: the running fight's room, or once that of one which ended in the user's absence; else 0.
    int TakeRoomToReenter() { return 0; }

    struct BoardEntry {
        Player first, second;
        int64_t damage = 0;
    };
    // The world's board of an endless level, best first, with the user's best where it is good enough.
    std::vector<BoardEntry> Board(const Level&) { return {}; }
    // A save at the first round's beginning, in which the user is first: its checkpoint.
    std::string FreshCheckpoint(const Level&) { return {}; }
    // "zorvik partner leaves" while a fight runs.
    void PartnerRunsAway() {}
};

} // namespace StandIns::CatBand
