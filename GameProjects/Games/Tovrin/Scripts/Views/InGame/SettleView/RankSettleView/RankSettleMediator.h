#pragma once
#include "GameProjects/Games/Tovrin/Scripts/FightContext/DataStruct/FightDetailsData.h"
#include "GameProjects/Games/Tovrin/Scripts/FightContext/DataStruct/GameOverMessages.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// PENDING
class RankSettleMediator : public BaseMediator {
public:
    Task<> Show(UserSeasonLevel /*currentRank*/, IM_PlayerSeasonInfo, EGameResult, CancellationToken) {
        return CompletedTask();
    }
};

} // namespace Tovrin
