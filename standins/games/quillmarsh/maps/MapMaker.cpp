#include "standins/games/quillmarsh/maps/MapMaker.h"
#include "engine/core/Format.h"
#include "engine/io/Random.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <numeric>
#include <optional>

namespace StandIns::Marsh {
namespace {

constexpr size_t ShortestLine = 3, LongestLine = 16;
constexpr int Beginnings = 50, WalksForALine = 40, HighestStack = 4;

// Cells are numbered row by row on a board with a rim of empty ones, so that each real cell has four neighbours.
constexpr int Stride = BoardSize + 2, CellCount = Stride * Stride;
constexpr int Steps[] = {1, Stride, -1, -Stride};
constexpr int CellAt(int row, int column) { return (row + 1) * Stride + column + 1; }
constexpr int RowOf(int cell) { return cell / Stride - 1; }
constexpr int ColumnOf(int cell) { return cell % Stride - 1; }

using Walk = std::vector<int>;
// Words are numbered from 1.
using Pattern = std::vector<int>;
constexpr int NoTile = 0, Blank = -1;
// The word that shows in each cell.
using Tops = std::array<int, CellCount>;

// A cell is emptied while the path runs through it. The count stops soon after it has passed the limit.
int CountPathsFrom(Tops& tops, int cell, const Pattern& pattern, size_t place, int limit) {
    int word = tops[cell];
    if (word == NoTile || (pattern[place] != Blank && pattern[place] != word)) return 0;
    if (place + 1 == pattern.size()) return 1;
    tops[cell] = NoTile;
    int paths = 0;
    for (int step : Steps)
        if (paths <= limit) paths += CountPathsFrom(tops, cell + step, pattern, place + 1, limit - paths);
    tops[cell] = word;
    return paths;
}

bool FitsAtMost(int limit, const Pattern& pattern, Tops tops) {
    int paths = 0;
    for (int cell = 0; cell < CellCount && paths <= limit; ++cell)
        paths += CountPathsFrom(tops, cell, pattern, 0, limit - paths);
    return paths <= limit;
}

// Is filled from the last line to the first: each time, the board is what the player sees when that line is due.
class BoardInTheMaking {
public:
    BoardInTheMaking(const MapRecipe& recipe, Random& random)
        : _recipe(recipe),
          _random(random),
          _top((BoardSize - recipe.rows) / 2),
          _left((BoardSize - recipe.columns) / 2) {}

    // None when no walk serves.
    std::optional<LineTiles> Lay(const LineWords& line) {
        auto pattern = Numbered(line);
        for (auto& walk : BestWalksFirst(line.size())) {
            auto tops = _tops;
            for (size_t place = 0; place < walk.size(); ++place) tops[walk[place]] = pattern[place];
            if (!FitsAtMost(1, pattern, tops)) continue;

            _tops = tops;
            HideWords(pattern, walk);
            LineTiles tiles;
            for (size_t place = 0; int cell : walk) {
                tiles.push_back({line[place], RowOf(cell), ColumnOf(cell), _heights[cell]++, pattern[place] == Blank});
                ++place;
            }
            return tiles;
        }
        return std::nullopt;
    }

private:
    Pattern Numbered(const LineWords& line) {
        Pattern pattern;
        for (auto& word : line) pattern.push_back(_numbers.try_emplace(word, _numbers.size() + 1).first->second);
        return pattern;
    }

    // Fewest tiles beneath, then most tiles around: the board stays flat, and in one piece.
    std::vector<Walk> BestWalksFirst(size_t length) {
        std::multimap<std::pair<int, int>, Walk> ranked;
        for (int attempt = 0; attempt < WalksForALine; ++attempt) {
            auto walk = Wander(length);
            if (walk.size() < length) continue;
            int beneath = 0, around = 0;
            for (int cell : walk) {
                beneath += _heights[cell];
                for (int step : Steps) around += _heights[cell + step] > 0;
            }
            ranked.emplace(std::pair(beneath, -around), std::move(walk));
        }
        std::vector<Walk> walks;
        for (auto& [rank, walk] : ranked) walks.push_back(std::move(walk));
        return walks;
    }

    // Shorter than `length` when it gets stuck.
    Walk Wander(size_t length) {
        int row = _top + _random.Range(0, _recipe.rows);
        int cell = CellAt(row, _left + _random.Range(0, _recipe.columns));
        int heading = _random.Range(0, 4);
        Walk walk;
        while (walk.size() < length && IsOpen(cell, walk)) {
            walk.push_back(cell);
            heading = NextHeading(heading, walk);
            cell += Steps[heading];
        }
        return walk;
    }

    int NextHeading(int ahead, const Walk& walk) {
        int side = (ahead + (_random.Chance(0.5) ? 1 : 3)) % 4, otherSide = (side + 2) % 4;
        bool turns = _random.Chance(_recipe.turn);
        for (int heading : turns ? std::array{side, otherSide, ahead} : std::array{ahead, side, otherSide})
            if (IsOpen(walk.back() + Steps[heading], walk)) return heading;
        return ahead;
    }

    bool IsOpen(int cell, const Walk& walk) const {
        int row = RowOf(cell) - _top, column = ColumnOf(cell) - _left;
        return row >= 0 && row < _recipe.rows && column >= 0 && column < _recipe.columns &&
               _heights[cell] < HighestStack && !std::ranges::count(walk, cell);
    }

    // Sense tells other words apart, but not the line's own in another order: "leaf and log", "log and leaf".
    void HideWords(Pattern& pattern, const Walk& walk) {
        Tops ownTiles{};
        for (int cell : walk) ownTiles[cell] = _tops[cell];
        std::vector<int> places(pattern.size());
        std::iota(places.begin(), places.end(), 0);
        _random.Shuffle(places);
        int wanted = std::ceil(_recipe.hidden * pattern.size() - 1e-9);
        for (int place : places) {
            if (wanted == 0) return;
            int word = std::exchange(pattern[place], Blank);
            if (FitsAtMost(1, pattern, ownTiles) && FitsAtMost(_recipe.readings, pattern, _tops))
                --wanted;
            else
                pattern[place] = word;
        }
    }

    const MapRecipe& _recipe;
    Random& _random;
    int _top, _left;
    Tops _tops{};
    std::array<int, CellCount> _heights{};
    std::map<std::string, int> _numbers;
};

std::optional<std::vector<LineTiles>> TryMap(const std::vector<LineWords>& lines, const MapRecipe& recipe,
                                             Random& random) {
    BoardInTheMaking board(recipe, random);
    std::vector<LineTiles> map(lines.size());
    for (size_t index = lines.size(); index-- > 0;) {
        auto tiles = board.Lay(lines[index]);
        if (!tiles) return std::nullopt;
        map[index] = std::move(*tiles);
    }
    // The broom is taught on a first line, and must find something to sweep.
    if (recipe.hidden > 0 && std::ranges::none_of(map.front(), &Tile::hidden)) return std::nullopt;
    return map;
}

} // namespace

bool CanBeLaid(const LineWords& line) {
    return line.size() >= ShortestLine && line.size() <= LongestLine &&
           !std::equal(line.begin(), line.end(), line.rbegin());
}

std::vector<LineTiles> MakeMap(const std::vector<LineWords>& lines, const MapRecipe& recipe, uint64_t seed) {
    if (lines.empty()) throw Error(Format("The map {} has no lines", seed));
    Random random(seed);
    for (int beginning = 0; beginning < Beginnings; ++beginning)
        if (auto map = TryMap(lines, recipe, random)) return *map;
    throw Error(Format("The lines of map {} cannot be laid fairly", seed));
}

} // namespace StandIns::Marsh
