#pragma once
#include "GameLauncher/Views/CommonRankView/RankListData.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// One whole board of the running game. None after a failure, which is logged unless it is the request's own.
class GetRankListCommand
    : public BaseCommandResultAsync<std::optional<RankListData>, RankType, RankRange, RankPeriodType> {
    Task<std::optional<RankListData>> ExecuteCore(RankType type, RankRange range, RankPeriodType period) override;
};

} // namespace GameLauncher
