/*
 * Holds the rules of a fight, without timers or messages. A round begins with an offer of three
 * cards, a move's lines are erased in waves that damage the boss, and a round without damage costs
 * the team HP. All changes go into one standing, which also supplies the chance for every draw.
 * Draws are repeated until they meet a condition, so each condition must be one that the cells or
 * cards being drawn can fulfil.
 */
#include "standins/games/zorvik/fight/rules/Battle.h"
#include "engine/core/Strings.h"
#include <algorithm>

namespace StandIns::CatBand::Arena {
namespace {

constexpr size_t CardsOffered = 3;
constexpr int MostWaves = 3, SurvivalRounds = 15, ConquestRounds = 6;
const std::vector<int> EveryCell{0, 1, 2, 3, 4, 5, 6, 7, 8};

// What a move's first, second ... line is worth.
int LinePercentage(int number) { return 50 + 50 * number; }

Card NewCard(Standing& standing, CardKind kind) { return {++standing.lastCardId, kind}; }

std::vector<CardKind> KindsBut(CardKind kind) {
    std::vector kinds(CardKinds.begin(), CardKinds.end());
    std::erase(kinds, kind);
    return kinds;
}

// Fills the cells with new cards, again and again until the table will do.
std::vector<Card> Redraw(Standing& standing, const std::vector<int>& cells, auto willDo) {
    // Only the given cells change, so willDo has to be reachable through them alone, or the loop
    // would not end.
    auto random = standing.NextChance();
    do
        for (int cell : cells) standing.table.cards[cell].cardType = AnyOf(CardKinds, random);
    while (!willDo(standing.table));

    std::vector<Card> cards;
    for (int cell : cells) {
        auto& card = standing.table.cards[cell];
        // Ids are given after the last try, so rejected draws use none up. The new cards come in
        // the order of the cells.
        cards.push_back(card = NewCard(standing, card.cardType));
    }
    return cards;
}

bool IsAtRest(const CardTable& table) { return table.FullLines().empty(); }

} // namespace

Standing Battle::Fresh(const Level& level, int64_t chance, bool userIsFirst) {
    Standing standing{.userIsFirst = userIsFirst, .chance = chance};
    standing.teamHp = level.Team_HP;
    Redraw(standing, EveryCell, IsAtRest);
    return standing;
}

void Battle::BeginRound() {
    // Asked first, because the answer depends on the round and the flag that the next lines
    // change.
    bool takesTwo = NextTakesTwo();
    ++now.round;
    now.hasTakenTwo |= takesTwo;
    now.secondMoves = false;
    // EndRound compares with this to see whether the round has hurt the boss.
    now.damageBeforeRound = now.damage;
    for (auto& fighter : now.fighters) {
        fighter.hand.reset();
        fighter.propsInRound.clear();
    }

    auto random = now.NextChance();
    // On the first level two of the three cards must make a line, elsewhere one. A round for two
    // players wants none that does so alone.
    int fewestUseful = IsFirstLevel() ? 2 : 1;
    // Such an offer always exists: a table at rest has a line for one kind at least.
    do {
        // Id 0 stands in until an offer is accepted, and the loop at the end gives the real ids.
        now.offer.clear();
        while (now.offer.size() < CardsOffered) now.offer.push_back({0, AnyOf(CardKinds, random)});
    } while (IsNoChoice() || (takesTwo ? !TakesTwo() : UsefulCards() < fewestUseful));
    for (auto& card : now.offer) card = NewCard(now, card.cardType);
}

bool Battle::IsNoChoice() const {
    return std::ranges::count(now.offer, now.offer[0].cardType, &Card::cardType) == CardsOffered;
}

int Battle::UsefulCards() const {
    return std::ranges::count_if(now.offer, [this](auto& card) { return now.table.HasLineFor(card.cardType); });
}

bool Battle::TakesTwo() const {
    // No card makes a line alone, but two of the three are alike and their kind already lies on
    // the table.
    return UsefulCards() == 0 && std::ranges::any_of(now.offer, [this](auto& card) {
               return std::ranges::count(now.offer, card.cardType, &Card::cardType) == 2 &&
                      !now.table.CellsOf(card.cardType).empty();
           });
}

bool Battle::NextTakesTwo() const {
    auto dull = now.table.DullKinds();
    // One dull kind is not enough: an offer without a useful card would then be three of that
    // kind, which IsNoChoice rejects, and BeginRound would draw forever. This happens at most once
    // in a fight and never in round 1.
    return !IsFirstLevel() && !level.IsEndless() && now.round > 0 && !now.hasTakenTwo && dull.size() > 1 &&
           std::ranges::any_of(dull, [this](auto kind) { return !now.table.CellsOf(kind).empty(); });
}

void Battle::Deal(CardKind kind, int lines) {
    // Draws whole tables until the kind's best placing makes exactly this many lines, then gives
    // the kind to every offered card, which keeps its id.
    Redraw(now, EveryCell, [&](auto& table) { return IsAtRest(table) && table.BestPlacing(kind).lines == lines; });
    for (auto& card : now.offer) card.cardType = kind;
}

int64_t Battle::EndRound() {
    // Any damage since the round began averts the blow.
    if (now.damage > now.damageBeforeRound) return 0;
    auto blow = level.Boss_Dmg_Base * MoonsPercentage() / 100;
    // HP stops at 0, but the full blow is returned even if it was more than the team had left.
    now.teamHp = std::max<int64_t>(now.teamHp - blow, 0);
    return blow;
}

void Battle::Revive() {
    ++now.revives;
    now.teamHp = level.Revival_Setting.at(2);
}

std::vector<Wave> Battle::EraseLines() {
    std::vector<Wave> waves;
    while (!IsAtRest(now.table)) {
        int linesBefore = waves.empty() ? 0 : waves.back().combo;
        // The count of lines goes on from wave to wave. Two lines and then one more make a combo
        // of 3, and the move is counted under 3. The third wave must leave the table at rest,
        // which ends the loop.
        waves.push_back(EraseWave(now.table.FullLines(), linesBefore, waves.size() + 1 == MostWaves));
    }
    if (!waves.empty()) ++Mover().moves[waves.back().combo];
    return waves;
}

Wave Battle::EraseWave(const std::vector<Line>& lines, int linesBefore, bool isLast) {
    Wave wave{.combo = linesBefore};
    auto& shares = wave.eraseInfo;
    for (auto& line : lines) {
        auto kind = now.table.cards[line[0]].cardType;
        // Lines of one kind share an entry: two of them add up to 100 + 150 = 250, while two of
        // different kinds have 100 and 150 apart.
        auto share = std::ranges::find(shares, kind, &Wave::Share::cardType);
        if (share == shares.end()) share = shares.insert(share, {kind});
        share->comboBonus += LinePercentage(++wave.combo);
    }
    for (auto& share : shares) wave.bossDeductHp += Damage(share.cardType, share.comboBonus);
    now.damage += wave.bossDeductHp;
    Mover().statistics.damage += wave.bossDeductHp;
    wave.bossStageId = BossBar().BossStage_ID;

    auto cells = EveryCell;
    // Filtering the full list keeps the cells in ascending order and names one that two lines
    // share only once.
    std::erase_if(cells, [&](int cell) {
        return std::ranges::none_of(lines, [&](auto& line) { return std::ranges::count(line, cell) > 0; });
    });
    // Before the last wave, the new cards may form lines again, which brings the next wave. Once
    // the boss is dead there must be none.
    bool mustRest = isLast || BossIsDead();
    wave.newCards = Redraw(now, cells, [&](auto& table) { return !mustRest || IsAtRest(table); });
    return wave;
}

Card Battle::SwapHand() {
    // The new kind always differs from the old one, and makes a line if any other kind can.
    auto others = KindsBut(Hand().cardType), useful = others;
    std::erase_if(useful, [this](CardKind kind) { return !now.table.HasLineFor(kind); });
    auto random = now.NextChance();
    return Mover().hand.emplace(NewCard(now, AnyOf(useful.empty() ? others : useful, random)));
}

Replacement Battle::Knock(int cell) {
    auto old = now.table.cards[cell];
    // The table needn't be at rest afterwards, so the new card may complete a line.
    return {{old.cardId}, Redraw(now, {cell}, [&](auto& table) { return table.cards[cell].cardType != old.cardType; })};
}

Replacement Battle::RubOut(int cell) {
    auto cells = now.table.CellsOf(now.table.cards[cell].cardType);
    Replacement replacement;
    // The old ids have to be collected before Redraw overwrites the cards. The new ones may be of
    // the same kind again.
    for (int rubbed : cells) replacement.erasedCardIds.push_back(now.table.cards[rubbed].cardId);
    replacement.newCards = Redraw(now, cells, [](auto&) { return true; });
    return replacement;
}

bool Battle::IsTaken(const Card& card) const {
    return std::ranges::any_of(now.fighters, [&](auto& fighter) { return fighter.hand == card; });
}

std::vector<Card> Battle::CardsToPick() const {
    auto cards = now.offer;
    std::erase_if(cards, [this](auto& card) { return IsTaken(card); });
    return cards;
}

Card Battle::BestPick() const {
    // Needs at least one free card. Equal damage, such as 0 when nothing makes a line, is decided
    // by how often the kind is offered, which favours a pair.
    return std::ranges::max(CardsToPick(), {}, [this](const Card& card) {
        int comboBonus = 0;
        for (int line = now.table.BestPlacing(card.cardType).lines; line > 0; --line)
            comboBonus += LinePercentage(line);
        return std::pair(Damage(card.cardType, comboBonus),
                         std::ranges::count(now.offer, card.cardType, &Card::cardType));
    });
}

bool Battle::AllowsProp(Seat seat, PropId prop) const {
    auto& fighter = now.fighters[seat];
    if (prop == GuideVocal) return CountOf(fighter.propsInFight, prop) < level.Limit_Guide;
    // The first limit is for the round, the second for the fight; the guide vocal has one for the
    // fight only.
    auto& limits = prop == Swap ? level.Limit_Swap : prop == Hammer ? level.Limit_Mallet : level.Limit_Eraser;
    return CountOf(fighter.propsInRound, prop) < limits.at(0) && CountOf(fighter.propsInFight, prop) < limits.at(1);
}

const Moon* Battle::RoundsMoon() const {
    for (auto& moon : tables.moons) {
        if (moon.Group_GameStage_ID != level.Game_Stage) continue;
        // With a condition of "3,8" and 2 rounds, the moon is up in rounds 3, 4, 8 and 9.
        for (auto& rising : Split(moon.Trigger_Condition, ','))
            if (int age = now.round - std::stoi(rising); age >= 0 && age < moon.Continuous_Rounds) return &moon;
    }
    return nullptr;
}

bool Battle::IsLastRound() const {
    return level.IsEndless() && now.round >= (level.Level_Difficulty == "survival" ? SurvivalRounds : ConquestRounds);
}

int64_t Battle::Damage(CardKind kind, int comboBonus) const {
    static constexpr const char* Bases[] = {"G_040", "G_041", "G_042", "G_043"};
    auto base = int64_t(tables.Parameter(Bases[int(kind) - 1]));
    // Three percentages are multiplied and divided out once at the end, so that rounding down
    // happens only once. A base of 100 with a bonus of 20, no moon and a combo of 250 gives 100 *
    // 120 * 100 * 250 / 1,000,000 = 300.
    return base * (100 + _outfits[now.Mover()].Bonus(kind)) * MoonsPercentage() * comboBonus / 1'000'000;
}

int Battle::MoonsPercentage() const {
    auto* moon = RoundsMoon();
    return 100 + (moon ? moon->Damage_Bonus : 0);
}

} // namespace StandIns::CatBand::Arena
