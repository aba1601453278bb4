#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {
class CommonUserPortraitView;
}

namespace Engine {
class Text;
}

namespace Zorvik {

class ChallengeProgressItem;
class ChallengeViewBase;
class TimerCount;
struct IM_ChallengeCardUpdateEvent;

// The line above a card: who acts, what is to be done, and how long there is for it.
struct ChallengeHeader {
    // No portrait is shown for an empty address.
    std::string title, portrait;
    // The server's milliseconds. The countdown appears at the start.
    int64_t startTime = 0, endTime = 0;
    bool isHighlightText = false, isPlayCountdownSound = false, isShowTimecount = true;
    // Each takes the place of the card's own.
    Ref<Text> titleText;
    Ref<TimerCount> countdownTimer;
    Ref<CommonUserPortraitView> userPortraitView;
};

// A card of the challenge screen: it comes and goes, and keeps its header and its progress marks.
class ChallengeMediatorBase : public BaseMediator {
public:
    using ProgressList = std::vector<Ref<ChallengeProgressItem>>;

    void Show(bool isShow);
    // A fade ends its task when it is over. The token finishes it at once, and nothing is raised.
    Task<> ShowTween(CancellationToken token);
    Task<> HideTween(CancellationToken token);

    // The token stops the countdown; one that is cancelled already leaves the header as it is.
    void RefreshView(ChallengeHeader header, CancellationToken token);
    // Shows so many marks, of which the first are passed. Those that were not before pop up.
    void UpdateProgress(ProgressList& progressList, int count, int passCount, CancellationToken token);
    // Hides the view for an empty address.
    void ShowUserPortrait(const std::string& portrait, Ref<CommonUserPortraitView> userPortraitView);
    void RefreshTimeCount(int time);
    // The countdown runs on in silence.
    void StopCountdownSound();
    // Stops the header's countdown where it stands, or keeps it from starting.
    void DisposeTimer();

protected:
    // Empty for somebody who is not in the fight.
    static std::string PortraitOf(int64_t userId);
    // A challenge card's marks: the snippets that it needs, and those that have been passed.
    void ShowSnippetProgress(ProgressList& progressList, const IM_ChallengeCardUpdateEvent& challengeEvent,
                             CancellationToken token);
    void HideCountdown();

    void OnDisable() override { DisposeTimer(); }
    void OnDestroy() override { DisposeTimer(); }

private:
    Ref<ChallengeViewBase> Card() const;
    void UseOwnPartsByDefault(ChallengeHeader& header);
    void StartCountdown(const ChallengeHeader& header, CancellationToken token);

    Ref<TimerCount> _countdown;
    Subscription _delayedStart, _cancellation;
};

} // namespace Zorvik
