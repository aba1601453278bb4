/*
 * Holds the fixed cells of the guide's maps and lays a song's words over them, one word to a cell.
 * Lines sharing a cell are stacked there, the earliest on top.
 */
#include "standins/games/quillmarsh/maps/GuideMaps.h"
#include "engine/core/Error.h"
#include <map>

namespace StandIns::Marsh {

std::vector<LineTiles> GuideMap::Lay(const std::vector<LineWords>& lines) const {
    std::vector<LineTiles> map(paths.size());
    std::map<int, int> heights;
    // Later lines go down first. In the third map, cell 42 gets the last line's tile at layer 0
    // and the first line's at layer 1.
    for (size_t index = paths.size(); index-- > 0;) {
        auto& words = lines.at(index);
        if (words.size() != paths[index].size()) throw Error("A line of the guide's song does not fit its path");
        for (size_t place = 0; int cell : paths[index])
            map[index].push_back({words[place++], cell / 10, cell % 10, heights[cell]++});
    }
    return map;
}

const GuideMap& GuideMapOf(int level) {
    static const std::vector<GuideMap> maps{
        {0, {{31, 32, 33, 34, 35, 36}, {42, 43, 44, 45, 55, 54}}},
        {2, {{21, 31, 41, 42, 32, 22}, {24, 23, 33, 34, 44, 43}, {46, 45, 35, 25, 26, 36}}},
        {5, {{32, 42, 43, 33, 23, 24}, {25, 35, 34, 44, 54, 53}, {42, 43, 44, 45, 35, 34}}},
    };
    return maps.at(level - 1);
}

} // namespace StandIns::Marsh
