#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class BroadcastMediator : public MediatorOf<BroadcastView> {
public:
    enum class RoundBroadcastType { RoundStart, PlayCard };
    enum class SingResultType { None, SingingWin, LowScorePass, SingingFail, HighScorePass = 5 };
    Task<> ShowRoundBroadcast(RoundBroadcastType /*type*/, CancellationToken /*token*/, int64_t /*userId*/) {
        return CompletedTask();
    }
    Task<> ShowStageBroadcast(ZorvikGameStageType /*gameStageType*/, CancellationToken /*token*/) {
        return CompletedTask();
    }
    Task<> ShowSingResult(SingResultType /*type*/, int64_t /*userId*/, CancellationToken /*token*/) {
        return CompletedTask();
    }
    Task<> ShowChallengeResult(bool /*isSuccess*/, CancellationToken /*token*/, SingResultType /*singResultType*/,
                               int64_t /*userId*/) {
        return CompletedTask();
    }
};

} // namespace Zorvik
