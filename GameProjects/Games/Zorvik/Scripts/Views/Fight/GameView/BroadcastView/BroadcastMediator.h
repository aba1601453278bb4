#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// The banners across a fight, one at a time. Each task ends when its banner has left: at its time, or inside the call
// that shows the next or cancels the token. A user who is no player of the fight is logged, and gets no banner.
class BroadcastMediator : public MediatorOf<BroadcastView> {
public:
    enum class RoundBroadcastType { RoundStart, PlayCard };
    using SingResultType = Zorvik::SingResultType;

    // The round's number, or whose turn it is. The table takes no touches meanwhile.
    Task<> ShowRoundBroadcast(RoundBroadcastType type, CancellationToken token, int64_t userId);
    // A moon rises. The only one that ends as cancelled when it is cut off.
    Task<> ShowStageBroadcast(ZorvikGameStageType gameStageType, CancellationToken token);
    // With a result and a user, the last take's ribbon comes too.
    Task<> ShowChallengeResult(bool isSuccess, CancellationToken token, SingResultType singResultType, int64_t userId);
    Task<> ShowSingResult(SingResultType singResultType, int64_t userId, CancellationToken token);
    void ShowJoinPractice(int snippetId);

private:
    void OnLoaded() override { ResetView(); }
    void OnDestroy() override { _linkCt.Cancel(); }

    void ResetView();
    Task<> Play(Tween banner, CancellationToken token, OnCancel how = OnCancel::Finish);
    Task<> BroadcastRound(CancellationToken token);
    Task<> BroadcastPlayCard(int64_t userId, CancellationToken token);
    // False when there is nothing to show.
    bool FillStrip(Ref<SingResultStrip> strip, SingResultType type, int64_t userId, bool isPassed);

    CancellationSource _linkCt;
};

} // namespace Zorvik
