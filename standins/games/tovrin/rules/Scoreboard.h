#pragma once
#include "engine/io/Random.h"
#include "standins/games/tovrin/rules/Sprites.h"
#include <array>

namespace StandIns::SongQuiz {

enum Seat { UserSeat, RivalSeat };
inline constexpr Seat BothSeats[] = {UserSeat, RivalSeat};
inline Seat Opposite(Seat seat) { return seat == UserSeat ? RivalSeat : UserSeat; }

// Verdicts and reasons are named as on the wire. To be late is an "oops".
ENUM(Verdict, wrong, oops, good, perfect)
ENUM(LineReason, good, perfect, wrong, oops, difficulty, combo, skillBuff, attacked)
// Whether the skills that have a chance succeed.
ENUM(Luck, usual, always, never)

inline constexpr int MostRounds = std::size(Points::BaseOfRound);

Verdict Judge(bool right, int64_t milliseconds);

struct ScoreLine {
    Seat seat;
    LineReason reason;
    int points;
    // The seat's round score, this line included.
    int roundScore;
    // Only in the combo's line.
    int combo = 0;
    // Only in a skill's line.
    int ruleId = 0;

    Seat SkillOwner() const { return reason == LineReason::attacked ? Opposite(seat) : seat; }
};

// What follows from one answer.
struct Settlement {
    // The answer's own lines come first. The last may be the other seat's, whose Hook has struck.
    std::vector<ScoreLine> lines;
    // Whose skill has tried and failed.
    std::vector<Seat> failures;
};

// The scores of one duel. A round's luck is drawn when it begins, so it does not matter who answers first.
class Scoreboard {
public:
    struct Tally {
        SpriteId sprite;
        // The total grows when a round ends.
        int total = 0, roundScore = 0;
        int combo = 0, longestCombo = 0, rightAnswers = 0;
        bool scored = false;
    };

    Scoreboard(SpriteId users, SpriteId rivals, Random dice);

    void BeginRound(int difficulty);
    // Once for each seat in a round.
    Settlement Settle(Seat seat, Verdict verdict, Luck luck = Luck::usual);
    void EndRound();

    // Counted from 1.
    int Round() const { return _round; }
    const Tally& operator[](Seat seat) const { return _players[seat]; }
    // 0 before the first round.
    int BaseScore(Seat seat, int round) const;
    // By the totals; none while they are equal.
    std::optional<Seat> Leader() const;

private:
    struct Player : Tally {
        // Drawn for each round, from 0 to 99.
        int roll = 0;
        int failuresRunning = 0;
        // What its Hook has taken before it had answered.
        int loot = 0;
    };

    void ScoreRight(Seat seat, Verdict verdict);
    void ScoreMiss(Seat seat, Verdict verdict);
    void UseSkillOnRight(Seat seat, Verdict verdict);
    void SufferAttack(Seat victim);
    void CollectLoot(Seat thief);
    bool Succeeds(Seat seat);
    ScoreLine& AddLine(Seat seat, LineReason reason, int points, int ruleId = 0);
    void AddSkillLine(Seat seat, int points);
    void GrowCombo(Seat seat, int steps);
    const SpriteSkill& SkillOf(Seat seat) const { return TermsOf(_players[seat].sprite).skill; }
    int AnswersPoints(Seat seat) const { return BaseScore(seat, _round) + _difficulty; }
    int ComboPoints(Seat seat) const;

    std::array<Player, 2> _players;
    Random _dice;
    int _round = 0, _difficulty = 0;
    // Of the answer that is being settled.
    Settlement _settlement;
    Luck _luck = Luck::usual;
};

} // namespace StandIns::SongQuiz
