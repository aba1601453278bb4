/*
 * Leads a singing turn from its start to its result, for the singer and for the partner who
 * listens. RefreshView takes in the turn, and BeginSinging starts or resumes the singer's take.
 * The submit key, the end timer and a turn whose time is already up all lead to SubmitScore, which
 * stops the take and waits for the verdict; ShowResult then clears up and shows the banner.
 * _turn's token ends the waiting steps with the turn, while _take outlives a refresh, so that a
 * snapshot does not begin it anew.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingMediator.h"
#include "GameLauncher/Command/TRTCCommand/User/RoomUserCommands.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/PopupCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/GuideVocal.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingGuideVocalBtn.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingTake.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

namespace {

Held<IM_ChallengeCardUpdateEvent> ChallengeCardOfFrame() {
    return ZorvikFightModel::Ins()->GetEventInfo<IM_ChallengeCardUpdateEvent>(IMEventType::challengeCardUpdate);
}

} // namespace

void SingingMediator::OnLoaded() {
    _guideVocal = std::make_shared<GuideVocal>(View()->GuideVocalBtn);
    // The data and the token are read at each click, so a tap belongs to the turn of that moment.
    View()->GuideVocalBtn->Init([this] { return _guideVocal->Toggle(_data, Self(), _turn.Token()); });
    View()->SubmitBtn->OnClick([this] { Forget(OnClickSubmitBtn()); });
}

void SingingMediator::OnDisable() {
    ChallengeMediatorBase::OnDisable();
    Clear();
}

void SingingMediator::OnDestroy() {
    ChallengeMediatorBase::OnDestroy();
    // Clear leaves the take alone, so a view that is hidden and shown again can go on with it.
    // Here nothing is left to resume it.
    if (_take) _take->Stop();
}

bool SingingMediator::IsSinger() const { return _data.singUserId == Game::UserId(); }

void SingingMediator::RefreshView(const IM_StartSingInfo& data, CancellationToken token) {
    SetVisible(true);
    _data = data;
    // Tied to the caller's token and the mediator's own, so either one ends the turn.
    _turn.Renew({token, Token()});
    // The timer of the earlier data would submit at the old end time; BeginSinging sets a new one.
    _endTimer.Dispose();
    _speaking = Game::Command<AddTRTCUserSpeakingStatusChangedEvent>()->Execute(
        [this](int userId, bool, bool hasVolume) { OnUserSpeakingStatusChanged(userId, hasVolume); });

    ShowHeader();
    auto view = View();
    auto challengeCard = ChallengeCardOfFrame();
    view->SingProgressParent->SetActive(bool(challengeCard));
    if (challengeCard) UpdateSingProgress(*challengeCard, token);
    view->SingSingerSpace->SetActive(IsSinger());
    view->ShowKeys(IsSinger());
    view->RecognizingToast->Owner()->SetActive(false);
    view->ShowSnippet(data.singSnippet);

    // For the partner, a take left from an own earlier turn must not run on.
    if (IsSinger())
        BeginSinging();
    else if (_take)
        _take->Stop();
    // The server opens the singer's microphone, and later closes it, without a message of its own.
    FightScreens::ChallengeSeats()->RefreshPlayerState();
}

void SingingMediator::ShowHeader() {
    ChallengeHeader header{.title = Game::Text(IsSinger() ? LanguageKey::YouSing : LanguageKey::PartnerSings),
                           .portrait = PortraitOf(_data.singUserId),
                           .startTime = _data.startTime,
                           .endTime = _data.endTime,
                           .isHighlightText = IsSinger()};
    View()->NoSingerSpace->SetActive(!IsSinger());
    // The partner's layout has a title, countdown and portrait of its own; for the singer these
    // fields stay unset.
    if (!IsSinger()) {
        header.titleText = View()->NoSingerTitleText;
        header.countdownTimer = View()->NoSingerCountdown;
        header.userPortraitView = View()->NoSingerUserPortraitView;
    }
    ChallengeMediatorBase::RefreshView(header, _turn.Token());
}

void SingingMediator::UpdateSingProgress(const IM_ChallengeCardUpdateEvent& challengeEvent, CancellationToken token) {
    ShowSnippetProgress(View()->SingProgressList, challengeEvent, token);
}

void SingingMediator::OnUserSpeakingStatusChanged(int userId, bool hasVolume) {
    if (userId != _data.singUserId) return;
    auto singer = ZorvikFightModel::Ins()->GetPlayerData(userId);
    // Sound alone is not enough: the singer must be known to the model and have an open
    // microphone.
    ShowVoiceEffect(hasVolume && singer && singer->IsVoiceOpen);
}

void SingingMediator::ShowVoiceEffect(bool isShow) {
    // Both effects are set at each call, so the one on the other side goes out when the roles
    // change.
    View()->SingerVoicePrintEffect->SetActive(isShow && IsSinger());
    View()->NoSingerVoicePrintEffect->SetActive(isShow && !IsSinger());
}

void SingingMediator::BeginSinging() {
    // A take of this same turn is kept and goes on; a missing one or one of another turn is
    // replaced below.
    bool isNewTake = !_take || !_take->IsOf(_data);
    // A snapshot can bring back a turn that has been submitted.
    if (!isNewTake && _take->IsStopped()) return Forget(SubmitScore());

    // The counterpart is RecoveryMicOff in StopSinging.
    if (auto bar = FightScreens::Bar()) bar->ForceSetMicOn(false);
    // Marked by singer and snippet, so the key offers a heard snippet again for nothing, also
    // after a snapshot.
    bool isHeard = ZorvikFightModel::Ins()->GetGuideVocalUsed(_data.singUserId, _data.singSnippet.snippet.snippetId);
    View()->GuideVocalBtn->SetData(_data.guideProp, _data.guidePropFree, isHeard);
    if (isNewTake) {
        if (_take) _take->Abandon();
        _take = std::make_shared<SingingTake>(_data);
        _take->Start();
    }

    // With 12500 milliseconds left the timer runs for 12.5 seconds; with 0 or less the take is
    // submitted at once.
    int64_t left = TimeHelper::MillisecondsUntil(_data.endTime);
    if (left <= 0) return Forget(SubmitScore());
    // In game time, so that a pause does not submit the take.
    _endTimer = Timer::After(left / 1000.0, [this] { Forget(SubmitScore()); });
}

Task<> SingingMediator::OnClickSubmitBtn() {
    // While the guide vocal plays, the tap only stops it, and submitting takes another one.
    if (_guideVocal->IsPlaying()) co_return _guideVocal->Stop();
    // The age is tested first, so only an early tap uses up the flag. Once it is set, the next
    // early tap submits without a question.
    if (_take->Age() < CheckSingingSeconds && !std::exchange(_isPopTip, true)) {
        auto token = _turn.Token();
        auto question = PopupOptionsData::TwoButtons(Game::Text(LanguageKey::SubmitAlready), {},
                                                     Game::Text(LanguageKey::Confirm), Game::Text(LanguageKey::Cancel));
        auto answer = Game::Command<PopupOptionsViewCommand>()->Execute(true, Self(), question).first;
        // The time can run out while the question is open. The timer has then submitted the take
        // already, and a late answer must not do so again.
        if (co_await Attach(answer, token) != EnumPopupOptionType::Left || _take->IsStopped()) co_return;
    }
    co_await SubmitScore();
}

Task<> SingingMediator::SubmitScore() {
    // Holds on to this take, because _take may be replaced by the next turn's while this one
    // waits.
    auto take = _take;
    auto token = _turn.Token();
    take->Stop();
    StopSinging();
    HideCountdown();
    // Until the result comes: the server may wait for a score that it has not heard or not taken.
    View()->RecognizingToast->Owner()->SetActive(true);
    // With no score due there is nothing to wait for; the toast stays until Clear hides it.
    if (!take->IsScoreDue()) co_return;

    // Not awaited, so the patience below is counted from now and not from the end of the fade.
    Forget(View()->RecognizingToastFadeIn().Wait(token, OnCancel::Finish));
    float patience = Game::Model<Tables>()->TbGlobalConfig.ValueOr(RecognitionDurationKey, DefaultRecognitionDuration);
    // Ends as soon as the score is no longer due, or when the patience is over: 10 seconds from
    // frame time 100 last until 110. The end of the turn breaks it off.
    co_await Wait::Until([take, end = frame.Time() + patience] { return !take->IsScoreDue() || frame.Time() >= end; },
                         token);
    if (take->IsScoreDue()) take->TimeOut(patience);
}

Task<> SingingMediator::ShowResult(CancellationToken token) {
    // Cancels the old turn, and with it a SubmitScore that still waits. The token for the banner
    // must therefore be renewed after this call.
    Clear();
    if (_take) {
        _take->Abandon();
        // It still runs when the server's time was up before ours.
        _take->Stop();
    }
    FightScreens::ChallengeSeats()->RefreshPlayerState();
    token = _turn.Renew({token, Token()});
    if (auto challengeCard = ChallengeCardOfFrame()) UpdateSingProgress(*challengeCard, token);

    auto sung = ZorvikFightModel::Ins()->GetEventInfo<IM_SingFinishedEvent>(IMEventType::singFinished);
    if (!sung) co_return Log::Error(LogTag, "ShowResult IM_SingFinishedEvent is null!");
    // A failed score gets no banner, and the lyrics and the countdown are left as they are.
    if (sung->singResult == IM_SingResultType::ScoreFail) co_return;

    HideCountdown();
    auto* duration = Game::Model<Tables>()->TbGlobalConfig.GetOrDefault(ResultDurationKey);
    if (!duration) Log::Error(LogTag, "showResult not find GlobalConfigData key:", ResultDurationKey);
    View()->HideLyrics();
    auto banner = BroadcastMediator::SingResultType(sung->singResult);
    Forget(FightScreens::Banners()->ShowSingResult(banner, _data.singUserId, token));
    // A missing or tiny duration skips the wait, so the cancel below follows at once and ends the
    // token that the banner was given.
    if (duration && duration->Values > 0.1) co_await Wait::Seconds(duration->Values, token);
    _turn.Cancel();
}

// Reached from SubmitScore and again from Clear, for the partner as well, so each step has to bear
// being repeated and finding nothing to stop.
void SingingMediator::StopSinging() {
    _endTimer.Dispose();
    if (auto bar = FightScreens::Bar()) bar->RecoveryMicOff();
    _guideVocal->Stop();
    ViewHelper::RemoveSubView<PopupOptionsMediator>(Self());
    if (View()) View()->ShowKeys(false);
}

void SingingMediator::Clear() {
    _turn.Cancel();
    _speaking.Dispose();
    StopSinging();
    _guideVocal->Clear();
    // The view may be gone by now; what comes before this line does not need it.
    if (!View()) return;
    ShowVoiceEffect(false);
    View()->RecognizingToast->Owner()->SetActive(false);
}

} // namespace Zorvik
