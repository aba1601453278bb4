#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeMediatorBase.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class SingerCardMediator : public MediatorOf<SingerCardView, ChallengeMediatorBase> {
public:
    void RefreshRandomSingers(Held<IM_RandomSingerEvent> /*eventInfo*/, const IM_SingerProgressInfo& /*info*/,
                              CancellationToken /*token*/) {}
    Task<> PlayRandomSingersTween(int64_t /*singerId*/, CancellationToken /*token*/, bool /*isPlayTween*/) {
        return CompletedTask();
    }
    Task<> RefreshView(IM_SingerProgressInfo /*info*/, CancellationToken /*token*/, bool /*isShowBroadcastMediator*/) {
        return CompletedTask();
    }
    int64_t GetSuccessUserId() { return 0; }
    Task<> SetResult(CancellationToken /*token*/) { return CompletedTask(); }
};

} // namespace Zorvik
