/*
 * Works out, before anything is played, how the bar and the medal move after a battle. BarRuns
 * splits the points into runs that each stay within one bar, and StarSteps lists the medal after
 * each star; the two are computed independently.
 */
#include "Tovrin/Scripts/Views/InGame/SettleView/RankSettleView/RankSettleAnimData.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Tovrin {

namespace {

// 80 points and a gain of 50 give 80 to 100, then 0 to 30. 20 points and a loss of 50 give 20 to
// 0, then 100 to 70.
std::vector<RankSettleAnimItem> BarRuns(int points, int gain) {
    constexpr int Full = RankSettleAnimItem::PointsPerStar;
    points = std::clamp(points, 0, Full);
    // A run without movement keeps the list from being empty, as LevelAfter reads its last item.
    if (gain == 0) return {{points, points}};

    std::vector<RankSettleAnimItem> runs;
    int end = points + gain;
    if (int first = std::clamp(end, 0, Full); first != points) runs.push_back({points, first});
    // A bar that is filled exactly has become a star, and is shown empty again.
    for (int rest = end - Full; rest >= 0; rest -= Full) runs.push_back({0, std::min(rest, Full)});
    // Unlike a gain, a loss that ends exactly at 0 adds no further run: the bar stays empty.
    for (int rest = end + Full; rest < Full; rest += Full) runs.push_back({Full, std::max(rest, 0)});
    return runs;
}

// With 2 of 3 stars, a gain of 2 gives 3 of 3, then 1 star in the next changed level. A loss from
// 1 star enters the next changed level with all its stars.
std::vector<RankMedalLevel> StarSteps(RankMedalLevel level, const IM_PlayerSeasonInfo& change) {
    std::vector<RankMedalLevel> steps;
    bool isGain = change.newStars > 0;
    auto entered = change.changedLevels.begin();
    while (std::ssize(steps) < std::abs(change.newStars)) {
        level.stars += isGain ? 1 : -1;
        if (level.stars < 1 || level.stars > level.maxStars) {
            if (entered == change.changedLevels.end()) {
                Log::Error(Format("changedLevels lacks the level beyond {}", level.LevelId));
                break;
            }
            level = {entered->levelId, isGain ? 1 : entered->maxStars, entered->maxStars};
            ++entered;
        }
        steps.push_back(level);
    }
    return steps;
}

} // namespace

// Members are initialised in the order of their declaration, so startLevel must stay declared
// before starSteps, which reads it.
RankSettleAnimData::RankSettleAnimData(const UserSeasonLevel& before, const IM_PlayerSeasonInfo& change)
    : changedScore(change.seasonExp),
      items(BarRuns(before.currentProgressValue, change.seasonExp)),
      startLevel(RankMedalLevel::Of(before)),
      starSteps(StarSteps(startLevel, change)) {}

} // namespace Tovrin
