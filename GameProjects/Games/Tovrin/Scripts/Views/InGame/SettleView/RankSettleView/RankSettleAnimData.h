#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/GameOverMessages.h"
#include "Tovrin/Scripts/Views/Common/RankMedalView/RankMedalLevel.h"

namespace Tovrin {

// One run of the bar, in points.
struct RankSettleAnimItem {
    static constexpr int PointsPerStar = 100;

    int startValue = 0, endValue = 0;

    bool operator==(const RankSettleAnimItem&) const = default;
};

// The way from the rank before a battle to that after it.
struct RankSettleAnimData {
    RankSettleAnimData(const UserSeasonLevel& before, const IM_PlayerSeasonInfo& change);

    const RankMedalLevel& LastLevel() const { return starSteps.empty() ? startLevel : starSteps.back(); }
    UserSeasonLevel LevelAfter() const {
        auto& last = LastLevel();
        return {last.LevelId, last.stars, last.maxStars, items.back().endValue, RankSettleAnimItem::PointsPerStar};
    }

    int changedScore;
    // At least one.
    std::vector<RankSettleAnimItem> items;
    RankMedalLevel startLevel;
    // The medal after each star that is won or lost. They end early, with an error in the log, at a level that the
    // server has not named.
    std::vector<RankMedalLevel> starSteps;
};

} // namespace Tovrin
