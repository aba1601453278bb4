#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeMediatorBase.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class SingingMediator : public MediatorOf<SingingView, ChallengeMediatorBase> {
public:
    void RefreshView(const IM_StartSingInfo& /*data*/, CancellationToken /*token*/) {}
    Task<> ShowResult(CancellationToken /*token*/) { return CompletedTask(); }
    void UpdateSingProgress(const IM_ChallengeCardUpdateEvent& /*challengeEvent*/, CancellationToken /*token*/) {}
};

} // namespace Zorvik
