#include "standins/games/quillmarsh/rules/Levels.h"
#include "standins/games/quillmarsh/rules/Items.h"
#include "standins/games/quillmarsh/rules/Postcards.h"
#include <algorithm>
#include <map>

namespace StandIns::Marsh {
namespace {

constexpr Difficulty Bands[] = {
    {5, 4, {.rows = 4, .columns = 6, .turn = 0.25, .hidden = 0, .readings = 1}, 3, 1},
    {9, 4, {.rows = 6, .columns = 6, .turn = 0.4, .hidden = 1.0 / 4, .readings = 1}, 3, 2},
    {10, 8, {.rows = 6, .columns = 8, .turn = 0.55, .hidden = 1.0 / 3, .readings = 2}, 2, 3},
    {14, 6, {.rows = 6, .columns = 6, .turn = 0.5, .hidden = 1.0 / 3, .readings = 1}, 2.5, 3},
    {19, 8, {.rows = 6, .columns = 8, .turn = 0.65, .hidden = 0.4, .readings = 2}, 2, 3},
    {20, 8, {.rows = 6, .columns = 6, .turn = 0.75, .hidden = 1.0 / 2, .readings = 3}, 2, 3},
};

// The ordinary levels draw among the same songs, of which each brings in one more, up to the last level. So there are
// always new ones to draw and to change to.
constexpr int OrdinarySongs = 20, MostSongsInALevel = 9;

// In the style's order, from 0. The songs that only one level has come last.
struct SongRange {
    int first, count;
};

SongRange SongsOf(const Level& level) {
    if (level.IsGuide()) return {0, 1};
    if (level.IsHard()) return {OrdinarySongs + 1 + level.number / 10, 1};
    if (level.NamesItsMaps()) return {OrdinarySongs, 2};
    int ordinaryLevelsAfter = LevelsInAStyle - 1 - level.number - (level.number < 9 ? 2 : 0);
    int end = OrdinarySongs - ordinaryLevelsAfter, first = std::max(0, end - MostSongsInALevel);
    return {first, end - first};
}

} // namespace

const Difficulty& Level::Band() const { return *std::ranges::lower_bound(Bands, number, {}, &Difficulty::lastLevel); }

LevelTerms Level::Terms() const {
    if (IsGuide()) return {0, 0, 20, 20};
    return IsHard() ? LevelTerms{5, 5, 30, 15} : LevelTerms{5, 2, 10, 5};
}

std::string Level::ItemsWon() const {
    static const std::map<int, std::string> items{
        {4, "1,2"},  {5, "2,2"},  {6, "3,2"},  {7, "4,2"},  {8, "5,2"},  {9, "6,2"},  {10, "9,1;7,1"},
        {11, "5,2"}, {13, "8,1"}, {14, "4,2"}, {16, "2,2"}, {17, "3,2"}, {19, "1,1"}, {20, "10,1"},
    };
    return items.contains(number) ? items.at(number) : "";
}

int Level::PostcardWon() const {
    static const std::map<int, int> cards{{4, 1}, {7, 2}, {10, 3}, {12, 1}, {15, 2}, {18, 1}};
    return cards.contains(number) ? Postcard{style, cards.at(number)}.Id() : 0;
}

std::vector<int> Level::MapIds() const {
    std::vector<int> ids;
    for (int choice = 1; choice <= SongsOf(*this).count; ++choice) ids.push_back(Id() * 10 + choice);
    return ids;
}

// The change of song is taught with the maps that the row names after the first.
bool Level::NamesItsMaps() const {
    return IsGuide() || IsHard() || number == std::ranges::find(ItemTable, NewSong, &ItemTerms::item)->taughtAt;
}

std::vector<Level> AllLevels() {
    std::vector<Level> levels;
    for (int style = 1; style <= StyleCount; ++style)
        for (int number = 1; number <= LevelsInAStyle; ++number) levels.push_back({style, number});
    return levels;
}

std::optional<MapPlace> MapPlace::Of(int64_t mapId) {
    auto style = mapId / 1000, number = mapId % 1000 / 10;
    if (style < 1 || style > StyleCount || number < 1 || number > LevelsInAStyle) return std::nullopt;
    Level level{int(style), int(number)};
    if (!std::ranges::count(level.MapIds(), mapId)) return std::nullopt;
    return MapPlace{level, SongsOf(level).first + int(mapId % 10) - 1};
}

} // namespace StandIns::Marsh
