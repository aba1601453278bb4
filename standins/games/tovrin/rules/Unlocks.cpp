#include "standins/games/tovrin/rules/Unlocks.h"
#include <algorithm>
#include <ranges>

namespace StandIns::SongQuiz {

std::vector<SpriteId> SpritesAfter(int steps) {
    std::vector<SpriteId> sprites(std::begin(FirstSprites), std::end(FirstSprites));
    for (auto& step : UnlockSteps | std::views::take(steps))
        if (step.sprite) sprites.push_back(*step.sprite);
    std::ranges::sort(sprites);
    return sprites;
}

std::vector<int> ItemsAfter(int steps) {
    std::vector<int> items(std::begin(FirstItems), std::end(FirstItems));
    for (auto& step : UnlockSteps | std::views::take(steps)) items.push_back(step.item);
    std::ranges::sort(items);
    return items;
}

} // namespace StandIns::SongQuiz
