#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeMediatorBase.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class SingCardMediator : public MediatorOf<SingCardView, ChallengeMediatorBase> {
public:
    void RefreshView(const IM_SelectSnippetInfo& /*data*/, CancellationToken /*token*/) {}
    void SetResult() {}
};

} // namespace Zorvik
