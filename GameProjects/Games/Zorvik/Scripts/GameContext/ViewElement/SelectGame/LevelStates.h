#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include <optional>

namespace Zorvik {

// The reward for the day's first win.
ENUM(EDailyFirstClean, notCompleted, pendingClaim, claimed)

// How the player stands with a level.
struct GameModeLevelData {
    std::string levelId;
    int isUnlocked = 0;
    // Today's tries left; none without a limit.
    std::optional<int> surplusChallengeTimes;
    int maxScore = 0, maxDamage = 0;
    FIELDS(levelId, isUnlocked, surplusChallengeTimes, maxScore, maxDamage)

    bool IsUnlocked() const { return isUnlocked == 1; }
};

struct GetHomeResponseData {
    EDailyFirstClean dailyFirstClean{};
    std::vector<GameModeLevelData> levels;
    FIELDS(dailyFirstClean, levels)
};

} // namespace Zorvik
