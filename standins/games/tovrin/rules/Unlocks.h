#pragma once
#include "standins/games/tovrin/rules/Sprites.h"

namespace StandIns::SongQuiz {

// What the most stars ever held bring: an item for the town square, and most often a sprite.
struct UnlockStep {
    // 0 is the first duel.
    int stars;
    // 202 is the second level of the square's second slot.
    int item;
    const char *english, *chinese;
};

inline constexpr int FirstItems[] = {101, 201};

inline constexpr UnlockStep UnlockSteps[] = {
    {0, 301, "Note Bunting", "音符彩旗"},      {2, 401, "Bugle Spring", "小喇叭喷泉"},
    {3, 501, "Chime Sapling", "风铃树苗"},     {4, 202, "Bandstand", "音乐亭"},
    {5, 701, "Piano Crossing", "琴键斑马线"},  {7, 601, "Drum Cart", "鼓鼓冰淇淋车"},
    {10, 801, "Record Balloon", "唱片热气球"}, {13, 402, "Tuba Fountain", "大喇叭喷泉"},
    {16, 302, "Lantern Stave", "五线灯笼"},    {20, 502, "Chime Tree", "风铃大树"},
    {26, 203, "Golden Shell", "金色音乐厅"},
};

// None, or the one whose row names the step's stars.
std::optional<SpriteId> SpriteOf(const UnlockStep& step);
// What a user owns after the first so many steps, by rising id.
std::vector<SpriteId> SpritesAfter(int steps);
std::vector<int> ItemsAfter(int steps);

} // namespace StandIns::SongQuiz
