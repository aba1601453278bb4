#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "standins/StandInsModule.h"

namespace StandIns::SongQuiz {

inline constexpr int PointsInAStar = 100, FewestPoints = 100, MostPoints = 17'500;

struct Tier {
    // As the game knows it: "bronze".
    const char* key;
    const char *english, *chinese, *korean;
    int levels, starsInALevel;
};

// Each tier has some levels, whose ids count up from 1 through all tiers.
struct RankLevel {
    int id;
    const Tier* tier;
    // Counts down to 1 within the tier.
    int numeral;
    // The stars of all levels below.
    int starsBelow;

    // None for an id that no level has.
    static std::optional<RankLevel> Find(int id);
};

// Where a number of season points puts a user, as the game is told.
struct Standing {
    int levelId = 0;
    // Within the level: 1 to maxStars.
    int stars = 0, maxStars = 0;
    int currentProgressValue = 0, nextProgressValue = PointsInAStar;
    FIELDS(levelId, stars, maxStars, currentProgressValue, nextProgressValue)

    static Standing Of(int points);
};

// The user has left, or has won because the rival has.
ENUM(Outcome, Win, Tie, Loss, Left, RivalLeft)

// What a duel does to a user's rank, as the game is told.
struct RankChange {
    int seasonExp = 0;
    // Why that is 0: "low", "full" or "abnormalVictor".
    std::string expZeroReason;
    int newStars = 0;
    // The levels entered, in order. Without any it holds the present one, or the game would skip its rank screen.
    std::vector<Standing> changedLevels;
    FIELDS(seasonExp, expZeroReason, newStars, changedLevels)

    static RankChange After(Outcome outcome, int pointsBefore);
};

int PointsFor(Outcome outcome);

} // namespace StandIns::SongQuiz
