#pragma once
#include "standins/games/zorvik/rules/Items.h"

namespace StandIns::CatBand::Arena {

// As on the wire.
struct Card {
    int cardId = 0;
    CardKind cardType = CardKind::none;
    FIELDS(cardId, cardType)
};

// Three cells, which count row by row from 0.
using Line = std::array<int, 3>;

struct Placing {
    int cell = 0, lines = 0;
};

struct CardTable {
    static constexpr int Side = 3, Cells = Side * Side;

    // Row by row.
    std::vector<Card> cards = std::vector<Card>(Cells);
    FIELDS(cards)

    // None for a card that does not lie here.
    std::optional<int> CellOf(int64_t cardId) const;
    std::vector<int> CellsOf(CardKind kind) const;
    // The lines with three of a kind, in the game's order: rows, columns, diagonals.
    std::vector<Line> FullLines() const;
    // The table as it would be with such a card in the cell.
    CardTable With(CardKind kind, int cell) const;
    // Where such a card completes the most lines.
    Placing BestPlacing(CardKind kind) const;
    bool HasLineFor(CardKind kind) const { return BestPlacing(kind).lines > 0; }
    // The kinds of card that complete no line.
    std::vector<CardKind> DullKinds() const;
};

} // namespace StandIns::CatBand::Arena
