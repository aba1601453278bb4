#pragma once
#include "standins/games/zorvik/fight/rules/Standing.h"
#include "standins/games/zorvik/rules/Tables.h"

namespace StandIns::CatBand::Arena {

// The lines that go at once. As on the wire.
struct Wave {
    struct Share {
        CardKind cardType = CardKind::none;
        // The sum of its lines' percentages.
        int comboBonus = 0;
        FIELDS(cardType, comboBonus)
    };

    std::vector<Card> newCards;
    // The move's lines so far.
    int combo = 0;
    std::vector<Share> eraseInfo;
    int64_t bossDeductHp = 0;
    std::string bossStageId;
    FIELDS(newCards, combo, eraseInfo, bossDeductHp, bossStageId)
};

// What a hammer or an eraser has done. As on the wire.
struct Replacement {
    std::vector<int> erasedCardIds;
    std::vector<Card> newCards;
    FIELDS(erasedCardIds, newCards)
};

// The rules of cards, damage and rounds. It knows nothing of time, nor of whether a move is allowed now.
class Battle {
public:
    // With a table at rest, before the first round.
    static Standing Fresh(const Level& level, int64_t chance, bool userIsFirst);

    // The outfits are by seat. The tables and the level must outlast it.
    Battle(const Tables& tables, const Level& level, std::array<Outfits, 2> outfits, Standing standing)
        : tables(tables), level(level), now(std::move(standing)), _outfits(std::move(outfits)) {}

    // Throws the hands away and offers new cards.
    void BeginRound();
    // Instead of the round's own table and offer: three cards of this kind, which complete so many lines.
    void Deal(CardKind kind, int lines);
    // The boss strikes unless it has lost HP in this round. Gives its blow.
    int64_t EndRound();
    void Revive();

    // The mover's. The same exchange again takes it back.
    void Exchange(int cell) { std::swap(*Mover().hand, now.table.cards[cell]); }
    // Until the table is at rest.
    std::vector<Wave> EraseLines();
    Card SwapHand();
    Replacement Knock(int cell);
    Replacement RubOut(int cell);

    Fighter& Mover() { return now.fighters[now.Mover()]; }
    const Card& Hand() const { return now.fighters[now.Mover()].hand.value(); }
    bool IsTaken(const Card& card) const;
    std::vector<Card> CardsToPick() const;
    // The one whose best move does the most damage; among equals one of two alike, which can make a line together.
    Card BestPick() const;
    // No card on offer makes a line by itself, but the two alike do if one player lays the first for the other.
    bool TakesTwo() const;
    // Whether the level allows one more.
    bool AllowsProp(Seat seat, PropId prop) const;

    // The present round's; null for none.
    const Moon* RoundsMoon() const;
    Bar BossBar() const { return tables.BarAt(level, now.damage); }
    bool BossIsDead() const { return !level.IsEndless() && now.damage >= level.Boss_HP_Max; }
    bool IsLastRound() const;
    bool MayRevive() const { return now.revives < level.Revival_Setting.at(0) && !IsLastRound(); }
    int RevivePrice() const { return level.Revival_Setting.at(1); }

    const Tables& tables;
    const Level& level;
    Standing now;

private:
    bool IsFirstLevel() const { return level.Unlock_Condition.empty(); }
    // All cards on offer are of one kind.
    bool IsNoChoice() const;
    // Of those on offer, how many make a line by themselves.
    int UsefulCards() const;
    // Once in a fight, so that the boss gets to strike those who do not play together.
    bool NextTakesTwo() const;
    Wave EraseWave(const std::vector<Line>& lines, int linesBefore, bool isLast);
    int64_t Damage(CardKind kind, int comboBonus) const;
    int MoonsPercentage() const;

    std::array<Outfits, 2> _outfits;
};

} // namespace StandIns::CatBand::Arena
