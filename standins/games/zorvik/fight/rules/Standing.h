#pragma once
#include "engine/io/Random.h"
#include "standins/games/zorvik/fight/rules/CardTable.h"
#include <map>

namespace StandIns::CatBand::Arena {

// The team's host moves first, all through the fight.
enum Seat { First, Second };
inline constexpr std::array BothSeats{First, Second};
inline Seat Other(Seat seat) { return seat == First ? Second : First; }

// How often something has happened, by its id.
using Tally = std::map<int, int>;
inline int CountOf(const Tally& tally, int id) { return tally.contains(id) ? tally.at(id) : 0; }

// As on the wire.
struct Statistics {
    int successSnippetNum = 0, singerSongNum = 0, songquizCorrectNum = 0;
    int64_t damage = 0;
    FIELDS(successSnippetNum, singerSongNum, songquizCorrectNum, damage)
};

struct Fighter {
    std::optional<Card> hand;
    Statistics statistics;
    int perfects = 0;
    // By the number of lines that they erased.
    Tally moves;
    // By PropId, without the free guide vocals.
    Tally propsInFight, propsInRound;
    int freeGuideVocals = 0;
    FIELDS(hand, statistics, perfects, moves, propsInFight, propsInRound, freeGuideVocals)
};

// How a fight stands. Taken as a round or a turn begins, it is all that a save needs.
struct Standing {
    bool userIsFirst = true;
    int64_t chance = 0;

    CardTable table;
    int lastCardId = 0;
    // By seat.
    std::vector<Fighter> fighters = std::vector<Fighter>(2);
    // 0 before the first.
    int round = 0;
    // The round's three cards, also those that were taken.
    std::vector<Card> offer;
    // A round has come whose cards make a line only together.
    bool hasTakenTwo = false;
    // Who picks or plays.
    bool secondMoves = false;

    int64_t teamHp = 0, damage = 0, damageBeforeRound = 0;
    int revives = 0;
    // By song.
    Tally snippetsOffered, songsAsked;
    FIELDS(userIsFirst, chance, table, lastCardId, fighters, round, offer, hasTakenTwo, secondMoves, teamHp, damage,
           damageBeforeRound, revives, snippetsOffered, songsAsked)

    Seat UserSeat() const { return userIsFirst ? First : Second; }
    Seat Mover() const { return secondMoves ? Second : First; }
    // A new stream each time, and the same ones again after loading.
    Random NextChance() {
        Random source(chance);
        chance = int64_t(source.Next());
        return Random(source.Next());
    }
};

template <class Items> auto AnyOf(const Items& items, Random& random) {
    return items[random.Range(0, int(std::size(items)))];
}

} // namespace StandIns::CatBand::Arena
