/*
 * Finds the full lines of a three by three table by comparing kinds of card, and tries out single
 * placements on copies of it. BestPlacing lays a kind in each cell through With and counts with
 * FullLines, and DullKinds in turn rests on its result.
 */
#include "standins/games/zorvik/fight/rules/CardTable.h"

namespace StandIns::CatBand::Arena {

std::optional<int> CardTable::CellOf(int64_t cardId) const {
    for (int cell = 0; cell < Cells; ++cell)
        if (cards[cell].cardId == cardId) return cell;
    return std::nullopt;
}

std::vector<int> CardTable::CellsOf(CardKind kind) const {
    std::vector<int> cells;
    for (int cell = 0; cell < Cells; ++cell)
        if (cards[cell].cardType == kind) cells.push_back(cell);
    return cells;
}

std::vector<Line> CardTable::FullLines() const {
    static constexpr Line AllLines[] = {{0, 1, 2}, {3, 4, 5}, {6, 7, 8}, {0, 3, 6},
                                        {1, 4, 7}, {2, 5, 8}, {0, 4, 8}, {2, 4, 6}};
    std::vector<Line> full;
    for (auto& line : AllLines) {
        auto kind = cards[line[0]].cardType;
        if (cards[line[1]].cardType == kind && cards[line[2]].cardType == kind) full.push_back(line);
    }
    return full;
}

CardTable CardTable::With(CardKind kind, int cell) const {
    auto table = *this;
    table.cards[cell].cardType = kind;
    return table;
}

Placing CardTable::BestPlacing(CardKind kind) const {
    Placing best;
    // FullLines also counts lines that were there before, so the result is right only for a table
    // at rest. With one kind in cells 1, 2, 3 and 6, cell 0 gives 2 lines. The first of equal
    // cells wins; without a line, the cell stays 0 and means nothing.
    for (int cell = 0; cell < Cells; ++cell)
        if (int lines = With(kind, cell).FullLines().size(); lines > best.lines) best = {cell, lines};
    return best;
}

std::vector<CardKind> CardTable::DullKinds() const {
    std::vector kinds(CardKinds.begin(), CardKinds.end());
    std::erase_if(kinds, [this](CardKind kind) { return HasLineFor(kind); });
    return kinds;
}

} // namespace StandIns::CatBand::Arena
