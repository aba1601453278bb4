#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Tovrin/Scripts/FightContext/DataStruct/FightResponses.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/Views/MatchView/MatchView.h"

namespace Tovrin {

// From the queue to the confirmed match, by what the room messages write into MatchModel. OpenMatchViewCommand opens
// it. It ends in one of three ways: the battle removes it at the sprite pick, it goes home, or it queues again on a
// fresh screen.
class MatchMediator : public ScreenOf<MatchView>, public IMediatorAndroidBackPressedEvent {
public:
    // Only the first call does anything.
    void CloseViewAndBack(bool isReturnHome = true);
    // Goes home although the user has not asked for it, and so says why.
    void GiveUp();
    bool OnAndroidBackPressed() override;

    bool IsMatchSuccessView() const { return _isMatchSuccessView; }
    // Whether the match is out of this screen's hands.
    bool IsNextStage() const;

private:
    static constexpr double RetrySeconds = 0.5;
    // In seconds.
    static constexpr int DisconnectTimeout = 15;

    void OnLoaded() override;
    void OnEnable() override;
    void OnDisable() override;
    Task<> ShowOwnPortrait();

    // The queue.
    Task<> RequestJoinMatch();
    void ShowMatchTips();
    // False when the wait is over.
    bool UpdateMatchingTime();
    Task<> OnClickCancelMatchBtn();
    void OnMatchFailed(const std::string& reason);
    void OnDisconnectDurationChanged(int seconds);

    // Leaving.
    void BeginClose();
    // For a handler that must first return to its caller.
    Task<> GoHomeSoon();
    void ReMatch();

    // The confirmation, in MatchMediatorConfirm.cpp.
    Task<> OnMatchSuccess();
    void RefreshMatchConfirmView();
    void RefreshConfirmBtn();
    Task<> OnTransitionComplete();
    Task<> OnClickConfirmBtn();
    Task<> OnConfirmCountChanged(int count);
    void OnCancelMatch();
    void OnConfirmCountdownEnd();
    Task<> HandleTimeout();
    Task<std::optional<SyncPlayResponse>> AskForSnapshot(CancellationToken token);
    bool LeaveToBattle(const SyncPlayResponse& snapshot);

    Held<MatchModel> _match;
    Held<UserPortraitMediator> _ownPortraitMediator, _enemyPortraitMediator;
    // The real time at which the clock showed zero.
    double _matchStartTime = 0;
    Subscription _clock;
    Subscriptions _watches;
    bool _isRequest = false, _isFound = false, _isMatchSuccessView = false, _isClickConfirmBtn = false;
    bool _isCountdownEnd = false, _isResolving = false, _isReadyClose = false;
};

} // namespace Tovrin
