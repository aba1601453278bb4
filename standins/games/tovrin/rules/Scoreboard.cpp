/*
 * Keeps the score of both players through a duel. A round opens with BeginRound, takes a player's
 * verdict through Settle and closes with EndRound, which alone moves round scores into totals.
 * Settle gathers lines and failed skills in one shared settlement, hands it out and leaves it
 * empty for the next answer. Skills and attacks that hang on chance read the roll drawn when the
 * round began.
 */
#include "standins/games/tovrin/rules/Scoreboard.h"
#include <algorithm>
#include <utility>

namespace StandIns::SongQuiz {

Verdict Judge(bool right, int64_t milliseconds) {
    if (!right) return Verdict::wrong;
    return milliseconds <= Points::PerfectWithinMs ? Verdict::perfect : Verdict::good;
}

Scoreboard::Scoreboard(SpriteId users, SpriteId rivals, Random dice)
    : _players{Player{{users}}, Player{{rivals}}}, _dice(dice) {}

void Scoreboard::BeginRound(int difficulty) {
    ++_round;
    _difficulty = difficulty;
    for (auto& player : _players) {
        player.roundScore = 0;
        player.scored = false;
        // Drawn for both at once, so who answers first has no influence on the roll of either.
        player.roll = _dice.Range(0, 100);
    }
}

Settlement Scoreboard::Settle(Seat seat, Verdict verdict, Luck luck) {
    _luck = luck;
    _players[seat].scored = true;
    if (verdict == Verdict::good || verdict == Verdict::perfect)
        ScoreRight(seat, verdict);
    else
        ScoreMiss(seat, verdict);
    // Either may have loot: this seat from an attack made before it answered, the other from the
    // attack just made.
    CollectLoot(seat);
    CollectLoot(Opposite(seat));
    return std::exchange(_settlement, {});
}

void Scoreboard::EndRound() {
    for (auto& player : _players) player.total = std::max(0, player.total + player.roundScore);
}

int Scoreboard::BaseScore(Seat seat, int round) const {
    if (round < 1) return 0;
    // 0 stands for a skill that leaves the base alone.
    int changed = SkillOf(seat).options.basicScoreChangedTo;
    return changed ? changed : Points::BaseOfRound[round - 1];
}

std::optional<Seat> Scoreboard::Leader() const {
    int lead = _players[UserSeat].total - _players[RivalSeat].total;
    if (lead == 0) return std::nullopt;
    return lead > 0 ? UserSeat : RivalSeat;
}

void Scoreboard::ScoreRight(Seat seat, Verdict verdict) {
    auto& player = _players[seat];
    ++player.rightAnswers;
    // The combo grows before it is paid, so a right answer on a combo of 2 is paid for 3, or for 4
    // with Presto.
    GrowCombo(seat, player.sprite == SpriteId::Presto ? 2 : 1);
    AddLine(seat, LineReason::good, BaseScore(seat, _round));
    if (verdict == Verdict::perfect) AddLine(seat, LineReason::perfect, Points::Perfect);
    AddLine(seat, LineReason::difficulty, _difficulty);
    // The combo is written at once, as the next AddLine may move the lines.
    if (int points = ComboPoints(seat)) AddLine(seat, LineReason::combo, points).combo = player.combo;
    UseSkillOnRight(seat, verdict);
    SufferAttack(seat);
}

void Scoreboard::ScoreMiss(Seat seat, Verdict verdict) {
    auto& player = _players[seat];
    AddLine(seat, verdict == Verdict::oops ? LineReason::oops : LineReason::wrong, -Points::Penalty);
    // The sprite is asked first because Succeeds counts and reports a failure, which a sprite
    // without a skill for misses must not get.
    if (player.sprite == SpriteId::Patch && Succeeds(seat)) {
        GrowCombo(seat, 1);
        AddSkillLine(seat, Points::Penalty + AnswersPoints(seat) + ComboPoints(seat));
    } else if (player.sprite == SpriteId::Doze && Succeeds(seat)) {
        AddSkillLine(seat, SkillOf(seat).options.bonusScore);
    } else {
        player.combo = 0;
    }
}

void Scoreboard::UseSkillOnRight(Seat seat, Verdict verdict) {
    auto& options = SkillOf(seat).options;
    switch (_players[seat].sprite) {
    case SpriteId::Ping:
        if (verdict == Verdict::perfect) AddSkillLine(seat, options.bonusScore);
        break;
    case SpriteId::Presto: AddSkillLine(seat, 0); break;
    case SpriteId::Duo:
        if (_round % 2 == 0) AddSkillLine(seat, options.bonusScore);
        break;
    case SpriteId::Riff: {
        auto [least, most, step] = options.bonusScoreRand;
        // Counts the steps and takes the roll's remainder: from 10 to 50 by 10 there are 5, so a
        // roll of 37 leaves 2 and gives 30.
        AddSkillLine(seat, least + step * (_players[seat].roll % ((most - least) / step + 1)));
        break;
    }
    case SpriteId::Forte:
        if (Succeeds(seat)) AddSkillLine(seat, AnswersPoints(seat));
        break;
    case SpriteId::Encore:
        if (!Succeeds(seat)) break;
        AddSkillLine(seat, BaseScore(seat, _round));
        // Comes after the combo line, so this step pays from the next right answer on.
        GrowCombo(seat, 1);
        break;
    default: break;
    }
}

void Scoreboard::SufferAttack(Seat victim) {
    auto& attacker = _players[Opposite(victim)];
    auto& terms = TermsOf(attacker.sprite);
    if (!terms.Attacks() || !Succeeds(Opposite(victim))) return;
    int taken = AnswersPoints(victim);
    // Hook takes half and keeps the same amount: of 150 points both become 75.
    if (attacker.sprite == SpriteId::Hook) attacker.loot = taken /= 2;
    AddLine(victim, LineReason::attacked, -taken, terms.RuleId());
}

// The game drops the lines of a player who has not answered, so the loot waits until then.
void Scoreboard::CollectLoot(Seat thief) {
    auto& player = _players[thief];
    if (player.scored && player.loot > 0)
        AddLine(thief, LineReason::skillBuff, std::exchange(player.loot, 0), TermsOf(player.sprite).GainRuleId());
}

bool Scoreboard::Succeeds(Seat seat) {
    auto& player = _players[seat];
    auto& skill = SkillOf(seat);
    // The roll is 0 to 99, so the chance is in percent. Once as many tries in a row have failed as
    // pity says, the roll no longer matters.
    bool byChance = player.roll < skill.chance || player.failuresRunning >= skill.pity;
    bool succeeds = _luck == Luck::usual ? byChance : _luck == Luck::always;
    player.failuresRunning = succeeds ? 0 : player.failuresRunning + 1;
    if (!succeeds) _settlement.failures.push_back(seat);
    return succeeds;
}

ScoreLine& Scoreboard::AddLine(Seat seat, LineReason reason, int points, int ruleId) {
    // The points are added to the round score within the line itself, which so holds the score up
    // to here.
    return _settlement.lines.emplace_back(
        ScoreLine{seat, reason, points, _players[seat].roundScore += points, 0, ruleId});
}

void Scoreboard::AddSkillLine(Seat seat, int points) {
    AddLine(seat, LineReason::skillBuff, points, TermsOf(_players[seat].sprite).RuleId());
}

void Scoreboard::GrowCombo(Seat seat, int steps) {
    auto& player = _players[seat];
    player.combo += steps;
    player.longestCombo = std::max(player.longestCombo, player.combo);
}

int Scoreboard::ComboPoints(Seat seat) const {
    int combo = _players[seat].combo;
    return combo < 2 ? 0 : std::min(Points::PerCombo * combo, Points::MostForCombo);
}

} // namespace StandIns::SongQuiz
