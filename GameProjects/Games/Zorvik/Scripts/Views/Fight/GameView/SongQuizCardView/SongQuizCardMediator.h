#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeMediatorBase.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class SongQuizCardMediator : public MediatorOf<SongQuizCardView, ChallengeMediatorBase> {
public:
    void RefreshView(const IM_SongquizProgressInfo& /*info*/, CancellationToken /*token*/) {}
    Task<> ShowUpdateSubjectTween(IM_SongquizProgressInfo /*info*/, CancellationToken /*token*/) {
        return CompletedTask();
    }
    void RefreshAnnounceAnswer() {}
    void RefreshChallengeProgress(CancellationToken /*token*/, bool /*isPlayTween*/) {}
};

} // namespace Zorvik
