#pragma once
#include "GameLauncher/LauncherModule.h"
#include "kits/data/User.h"

namespace GameLauncher {

// The server knows these by their names in lower case.
ENUM(RankType, Complete)
ENUM(RankRange, World, Friend)
ENUM(RankPeriodType, Week, Total)

// One of the four boards. Their index is also their order on the screen.
struct RankPage {
    static constexpr int RankRangeNum = 2, Count = 4;

    RankRange range = RankRange::World;
    RankPeriodType period = RankPeriodType::Week;

    static RankPage At(int index) { return {RankRange(index / RankRangeNum), RankPeriodType(index % RankRangeNum)}; }
    int Index() const { return int(period) + RankRangeNum * int(range); }
};

struct RankData {
    User user;
    // The score.
    int64_t rankValue = 0;
    // From 1.
    int ranking = 0;
    FIELDS(user, rankValue, ranking)
};

struct RankListData {
    int64_t lastUpdateTime = 0;
    std::vector<RankData> ranks;
    std::optional<RankData> me;
    FIELDS(lastUpdateTime, ranks, me)
};

} // namespace GameLauncher
