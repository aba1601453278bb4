/*
 * Runs the header and the progress marks that the challenge cards share. RefreshView fills the
 * header, falls back on the card's own parts where none are given, and starts the countdown now or
 * later, depending on the clock. The countdown in use, its delayed start and the token's
 * registration are kept as fields, and DisposeTimer ends all three before a new header, a
 * fade-out, a disable or a destroy. The fades themselves are done by the view.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeMediatorBase.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/ShowItems.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeProgressItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeViewBase.h"
#include "engine/core/Format.h"
#include "engine/tasks/Timer.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"
#include <algorithm>

namespace Zorvik {

Ref<ChallengeViewBase> ChallengeMediatorBase::Card() const { return GetView<ChallengeViewBase>(); }

void ChallengeMediatorBase::Show(bool isShow) {
    Card()->Show(isShow);
    SetVisible(isShow);
}

Task<> ChallengeMediatorBase::ShowTween(CancellationToken token) {
    // The fade changes only the view's alphas and input, so the mediator has to be made visible
    // first.
    Show(true);
    return Card()->ShowTween().Wait(token, OnCancel::Finish);
}

Task<> ChallengeMediatorBase::HideTween(CancellationToken token) {
    DisposeTimer();
    co_await Card()->HideTween().Wait(token, OnCancel::Finish);
    // The view may have gone during the wait.
    if (Card()) Show(false);
}

void ChallengeMediatorBase::RefreshView(ChallengeHeader header, CancellationToken token) {
    // Runs before _countdown is replaced, as it must stop the old one. It also runs for a token
    // that is cancelled already: the texts then stay, but the old countdown does not go on.
    DisposeTimer();
    if (token.IsCancelled()) return;
    _cancellation = token.Register([this] { DisposeTimer(); });
    UseOwnPartsByDefault(header);

    Color color = header.isHighlightText ? ZorvikFightDefine::HighlightTextColor : Color();
    header.titleText->Owner()->SetActive(true);
    header.titleText->SetText(header.title);
    header.titleText->SetColor(color);
    ShowUserPortrait(header.portrait, header.userPortraitView);
    header.userPortraitView->Frame->SetColor(color);
    Card()->Text_Timecount->Owner()->SetActive(false);
    Card()->Text_Timecount->SetText("");

    _countdown = header.countdownTimer;
    _countdown->Owner()->SetActive(false);
    // The frame appears at once if it is wanted, while the countdown inside it stays hidden until
    // StartCountdown.
    _countdown->Owner()->Parent()->SetActive(header.isShowTimecount);
    // At 10000 with a start of 12500 and an end of 20000 the countdown begins after 2.5 seconds.
    // From 12500 on it begins at once, and from 20000 on it is only logged and stays hidden.
    int64_t now = TimeHelper::TimestampMs();
    if (now >= header.endTime)
        ZorvikFightLog::TimeoutError("挑战倒计时", now, header.endTime);
    else if (now >= header.startTime)
        StartCountdown(header, token);
    else
        _delayedStart =
            Timer::After((header.startTime - now) / 1000.0, [this, header, token] { StartCountdown(header, token); });
}

// Afterwards the header names a title, a countdown and a portrait in any case, and RefreshView
// uses them without asking. An own part that is replaced is hidden, the countdown together with
// its frame; RefreshView brings it back when a later header leaves its place empty.
void ChallengeMediatorBase::UseOwnPartsByDefault(ChallengeHeader& header) {
    auto card = Card();
    if (header.titleText)
        card->Text_Title->Owner()->SetActive(false);
    else
        header.titleText = card->Text_Title;
    if (header.countdownTimer)
        card->TimerCount->Owner()->Parent()->SetActive(false);
    else
        header.countdownTimer = card->TimerCount;
    if (header.userPortraitView)
        ShowUserPortrait({}, card->UserPortraitView);
    else
        header.userPortraitView = card->UserPortraitView;
}

void ChallengeMediatorBase::StartCountdown(const ChallengeHeader& header, CancellationToken token) {
    _countdown->Owner()->SetActive(true);
    _countdown->ShowTimerCount(header.startTime, header.endTime, token, header.isPlayCountdownSound,
                               _countdown->Owner());
}

void ChallengeMediatorBase::StopCountdownSound() {
    if (_countdown) _countdown->StopSound();
}

// May be called at any time and repeatedly, even before the first RefreshView, when there is no
// countdown yet.
void ChallengeMediatorBase::DisposeTimer() {
    _delayedStart.Dispose();
    _cancellation.Dispose();
    if (_countdown) _countdown->DisposeTimerCount();
}

void ChallengeMediatorBase::HideCountdown() {
    DisposeTimer();
    // Only the countdown goes; its frame is left as it is.
    if (_countdown) _countdown->Owner()->SetActive(false);
}

// Sets the text only. RefreshView has switched the text object off, and it has to be switched on
// elsewhere.
void ChallengeMediatorBase::RefreshTimeCount(int time) { Card()->Text_Timecount->SetText(Format("{}s", time)); }

void ChallengeMediatorBase::ShowUserPortrait(const std::string& portrait,
                                             Ref<CommonUserPortraitView> userPortraitView) {
    auto mediator = ViewHelper::ConnectMediator<CommonUserPortraitMediator>(Self(), userPortraitView);
    mediator->SetVisible(!portrait.empty());
    if (!portrait.empty()) mediator->Show(portrait, {}, true);
}

std::string ChallengeMediatorBase::PortraitOf(int64_t userId) {
    auto player = ZorvikFightModel::Ins()->GetPlayerData(userId);
    return player ? player->User().portrait : "";
}

void ChallengeMediatorBase::UpdateProgress(ProgressList& progressList, int count, int passCount,
                                           CancellationToken token) {
    if (count == 0) Log::Error(ViewObject()->Name(), "UpdateProgress count is 0!");
    ShowItems(progressList, std::max(count, 0));
    // With a count of 3 and a passCount of 2, items 0 and 1 are marked and the rest are cleared; a
    // passCount of 5 is cut to 3. An item that already has its mark is left alone, so that a
    // repeated update does not make it pop up again.
    for (int index = 0; auto& item : progressList) {
        if (index++ >= std::min(count, passCount))
            item->ShowProgress(false);
        else if (!item->IsShowProgress())
            Forget(item->PlayShowProgressTween(token));
    }
}

void ChallengeMediatorBase::ShowSnippetProgress(ProgressList& progressList,
                                                const IM_ChallengeCardUpdateEvent& challengeEvent,
                                                CancellationToken token) {
    if (challengeEvent.snippetNumOfSuccess == 0)
        Log::Error(ViewObject()->Name(), "updateSingProgress IM_ChallengeCardUpdateEvent snippetNumOfSuccess is 0!");
    // Counts every passed snippet, even beyond the number needed; UpdateProgress cuts the surplus.
    auto passed =
        std::ranges::count_if(challengeEvent.snippets, SingResultExtension::IsPass, &IM_SnippetInfo::singResult);
    UpdateProgress(progressList, challengeEvent.snippetNumOfSuccess, int(passed), token);
}

} // namespace Zorvik
