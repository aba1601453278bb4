/*
 * Reads the sprite and step tables to tell what a user owns after a number of steps, and keeps no
 * state of its own.
 */
#include "standins/games/tovrin/rules/Unlocks.h"
#include <algorithm>
#include <ranges>

namespace StandIns::SongQuiz {

std::optional<SpriteId> SpriteOf(const UnlockStep& step) {
    auto* found = std::ranges::find(SpriteTable, step.stars, &SpriteTerms::stars);
    return found == std::end(SpriteTable) ? std::nullopt : std::optional(found->id);
}

std::vector<SpriteId> SpritesAfter(int steps) {
    // FromTheStart is -1, so with no steps just Ping, Duo and Riff pass; one step gives 0 stars
    // and adds Presto.
    int stars = steps > 0 ? UnlockSteps[steps - 1].stars : FromTheStart;
    std::vector<SpriteId> sprites;
    for (auto& sprite : SpriteTable)
        if (sprite.stars <= stars) sprites.push_back(sprite.id);
    return sprites;
}

std::vector<int> ItemsAfter(int steps) {
    std::vector<int> items(std::begin(FirstItems), std::end(FirstItems));
    for (auto& step : UnlockSteps | std::views::take(steps)) items.push_back(step.item);
    // Items do not rise with the steps: the fourth brings 202 after the third has brought 501.
    std::ranges::sort(items);
    return items;
}

} // namespace StandIns::SongQuiz
