#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeMediatorBase.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class ChallengeCardMediator : public MediatorOf<ChallengeCardView, ChallengeMediatorBase> {
public:
    void RefreshView(const IM_SelectSnippetInfo& /*data*/, CancellationToken /*token*/, bool /*isResetListPos*/) {}
    void SetResult(bool /*isStopCountdown*/) {}
};

} // namespace Zorvik
