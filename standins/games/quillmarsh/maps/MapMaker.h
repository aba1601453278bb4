#pragma once
#include "standins/StandInsModule.h"
#include <cstdint>
#include <string>
#include <vector>

namespace StandIns::Marsh {

constexpr int BoardSize = 8;

struct Tile {
    std::string word;
    // From the top left, from 0.
    int row = 0, column = 0;
    // How many tiles lie beneath it.
    int layer = 0;
    // The panel masks its word.
    bool hidden = false;

    bool operator==(const Tile&) const = default;
};

using LineWords = std::vector<std::string>;
using LineTiles = std::vector<Tile>;

// What makes a map easy or hard.
struct MapRecipe {
    // The box in the middle of the board to which the lines keep.
    int rows = BoardSize, columns = BoardSize;
    // The chance that a line turns where it could go straight on.
    double turn = 0;
    // The share of each line's words to hide, as far as `readings` allows.
    double hidden = 0;
    int readings = 1;
};

// False for a line that is too short or too long for a drag, or that its own reverse would spell.
bool CanBeLaid(const LineWords& line);

// Lays the lines so that, whenever one is due,
//   1. all its tiles lie on top, side by side,
//   2. no other path on the board spells it,
//   3. with its hidden words taken as blanks, at most `readings` paths fit it, and only one over its own tiles.
// Where the recipe hides words, the first line has a hidden one. One seed gives one map. Raises an Error when the lines
// cannot be laid so.
std::vector<LineTiles> MakeMap(const std::vector<LineWords>& lines, const MapRecipe& recipe, uint64_t seed);

} // namespace StandIns::Marsh
