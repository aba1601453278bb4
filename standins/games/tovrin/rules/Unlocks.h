#pragma once
#include "standins/games/tovrin/rules/Sprites.h"

namespace StandIns::SongQuiz {

// What the most stars ever held bring: an item for the town square, and most often a sprite.
struct UnlockStep {
    // 0 is the first duel.
    int stars;
    std::optional<SpriteId> sprite;
    // 202 is the second level of the square's second slot.
    int item;
    const char *english, *chinese;
};

inline constexpr SpriteId FirstSprites[] = {SpriteId::Ping, SpriteId::Duo, SpriteId::Riff};
inline constexpr int FirstItems[] = {101, 201};

inline constexpr UnlockStep UnlockSteps[] = {
    {0, SpriteId::Presto, 301, "Note Bunting", "音符彩旗"},     {2, SpriteId::Hush, 401, "Bugle Spring", "小号喷泉"},
    {3, SpriteId::Trio, 501, "Chime Sapling", "风铃树苗"},      {4, SpriteId::Basso, 202, "Bandstand", "小乐亭"},
    {5, SpriteId::Hook, 701, "Piano Crossing", "琴键斑马线"},   {7, SpriteId::Patch, 601, "Drum Cart", "鼓鼓冰车"},
    {10, SpriteId::Forte, 801, "Record Balloon", "唱片热气球"}, {13, SpriteId::Doze, 402, "Tuba Fountain", "大号喷泉"},
    {16, SpriteId::Encore, 302, "Lantern Stave", "五线灯笼"},   {20, std::nullopt, 502, "Chime Tree", "风铃大树"},
    {26, std::nullopt, 203, "Golden Shell", "金色音乐厅"},
};

// What a user owns after the first so many steps, by rising id.
std::vector<SpriteId> SpritesAfter(int steps);
std::vector<int> ItemsAfter(int steps);

} // namespace StandIns::SongQuiz
