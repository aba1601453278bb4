#pragma once
#include "Tovrin/Scripts/GameBridge/SeasonLevelResource.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameResponseData.h"

namespace Tovrin {

// One state of the medal.
struct RankMedalLevel {
    int LevelId = 0;
    // In the top tier, the count beside the king star.
    int stars = 0;
    int maxStars = 0;
    // The mediator fetches it from the host.
    SeasonLevelResource LevelResource{};

    static RankMedalLevel Of(const UserSeasonLevel& level) { return {level.levelId, level.stars, level.maxStars}; }
};

struct RankDefinition {
    // Higher is better.
    int LevelIndex;
    std::string_view TemplateName;
    // Ⅰ is the best of them. The top tier has none.
    int SmallLevels;

    // The tier of a level. Raises an Error for an unknown tier, and for a sub-level that the tier does not have.
    static RankDefinition Of(const SeasonLevelResource& level);

    bool IsKing() const { return SmallLevels == 0; }
    std::string SmallName(int smallLevel) const;
};

} // namespace Tovrin
