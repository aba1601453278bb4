#pragma once
#include "standins/games/quillmarsh/maps/MapMaker.h"

namespace StandIns::Marsh {

// The maps of the three guide levels are fixed, for the game's layouts have fingers and holes over their cells.
struct GuideMap {
    // Among the lines of the guide's song, from 0.
    size_t firstLine = 0;
    // For each line, its cells as row and column: 31 is row 3, column 1.
    std::vector<std::vector<int>> paths;

    // Takes a line for each path. Raises an Error for one of another length.
    std::vector<LineTiles> Lay(const std::vector<LineWords>& lines) const;
};

// For the levels 1 to 3.
const GuideMap& GuideMapOf(int level);

} // namespace StandIns::Marsh
