/*
 * Leads the quiz view through the battle's states. OnLoaded sets up the panels and subscribes to
 * the state events, and each event starts a coroutine that plays its animations and waits for the
 * data it needs. These coroutines share the battle's cancellation token, so the end of a round or
 * a resync breaks off their waits. Results go back through FightController, which is told when
 * animations are finished so that the battle can go on. Taps on the panels come in through
 * callbacks that do nothing once the mediator or its view is gone.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Tovrin/Scripts/FightContext/Command/FightCommands.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Command/ExitCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

namespace {

constexpr int EndlessLoops = INT32_MAX, WholeSound = -1;

// The handlers take it once on entry and pass it on, so the steps of one state are cancelled
// together.
CancellationToken RoundToken() { return FightManager::Instance()->CancellationToken(); }

Held<TrtcControl> VoiceRoom() { return FightController::Instance()->TrtcControl(); }

void StopSongs() { VoiceRoom()->StopPlayTRTCAudio(); }

// Game over, disposing or resyncing.
bool IsOutsideRounds() {
    // Relies on the order of the enum: whatever is declared after the public answer counts as
    // outside the rounds.
    return FightManager::Instance()->CurrentProgress() > EnumStateMachineType::FightPublicAnswerProgress;
}

bool IsCardCovered(int answerItemId) {
    for (auto& card : FightManager::ViewModel()->AnswerPanelData->ChooseAnswerGroupData->AnswerDataList.Value())
        if (card->Id == answerItemId) return card->IsHidden;
    // An id that isn't on the board counts as open.
    return false;
}

} // namespace

template <class Result, class... A>
std::function<void(A...)> SongQuizMediator::Callback(Result (SongQuizMediator::*handler)(A...)) {
    // The panels keep these functions, so they hold the mediator weakly and don't prolong its
    // life. The result is dropped, which means that a panel can't wait for a handler that returns
    // a task.
    return [weak = Weak(), handler](A... arguments) {
        if (auto self = weak.lock(); self && self->View()) (void)(*self.*handler)(arguments...);
    };
}

void SongQuizMediator::OnLoaded() {
    // The panels come first, because the handlers below use them as soon as an event arrives.
    InitView();
    auto model = FightManager::ViewModel();
    Keep(model->OnShowElfBattlesProgress.Subscribe([this] { Forget(OnShowElfBattlesProgress()); }));
    Keep(model->OnReportRoundsState.Subscribe([this](auto&) { Forget(OnEnterReportRoundState()); }));
    Keep(model->OnAnswerQuestionsState.Subscribe([this] { Forget(OnEnterAnswerQuestionsState()); }));
    Keep(model->OnCommitAnswerWaitFinishState.Subscribe([this] { Forget(OnCommitAnswerWaitFinishState()); }));
    Keep(model->OnPublicAnswerState.Subscribe([this](bool isFinal) { Forget(OnPublicAnswerState(isFinal)); }));
}

void SongQuizMediator::InitView() {
    using Me = SongQuizMediator;
    auto view = View();
    view->TopPanel->Init(Callback(&Me::OnPortraitClickCallBack), view->OtherPanel);
    view->StagePanel->Init(Callback(&Me::OnPlaySpriteAnimationCallBack));
    view->AnswerPanel->Init(Callback(&Me::OnSelectAnswerCallBack), Callback(&Me::OnPlayQuestionAudioEventCallBack),
                            Callback(&Me::OnPlayAnswerAudioCallBack), Callback(&Me::OnClickEmojiCallBack));
    view->ScoreboardPanel->Init();
    view->BottomPanel->Init(Callback(&Me::OnButtonPanelEventCallBack));
    view->OtherPanel->Init();
    view->EmojiAtlasPanel->Init();
}

void SongQuizMediator::SetDisable(Showing state) { ShowContent(View()->Content, state.isShow); }

Task<> SongQuizMediator::OnShowElfBattlesProgress() {
    co_await View()->PlayEnterStartAnimation(RoundToken());
    // The battle moves on only after the entrance has played.
    FightController::Instance()->ExecuteSwitchState(EnumStateMachineType::FightStartProgress);
}

Task<> SongQuizMediator::OnEnterReportRoundState() {
    auto token = RoundToken();
    auto view = View();
    // What is left of the last round must end before the view is reset, or a running animation
    // could change the board again afterwards.
    FightManager::Instance()->ExecuteKillFightAnim();
    StopSongs();
    VoiceRoom()->SetAnswerQuestionsAdjustVolume(false);
    view->ResetView();
    // Starts ahead of the opening, so a round cancelled during its first animations is tidied up
    // as well.
    Forget(EndAnsweringWithRound(token));

    view->PlayDealerChangeAnimation();
    co_await view->PlayReportRoundsAnimation(token);
    // The question accepts touches from here on, while the answer cards stay closed until
    // OpenCards.
    view->AnswerPanel->SetRaiseQuestionUiBlocksRaycasts(true);
    co_await view->PlayTransitionQuestionAnimation(token);

    // The rival's score may have taken the battle past the state of answering.
    auto room = FightManager::RoomInfoModel();
    co_await Wait::Until([room] { return room->CurrentServerGameEventType() == EnumGameEventType::AnswerStart; },
                         token);
    // The state's own event usually opens the cards. If the battle is already waiting for the
    // commits to finish, they are opened from here, so that the user can still answer.
    if (FightManager::Instance()->CurrentProgress() == EnumStateMachineType::FightCommitAnswerWaitFinishProgress)
        co_await OnEnterAnswerQuestionsState();
}

Task<> SongQuizMediator::OnEnterAnswerQuestionsState() {
    auto token = RoundToken();
    auto clock = FightManager::ViewModel()->TopPanelData->TimeCountDownUIData;
    // The cards stay shut until the clock says that their cover time is over, even if the state
    // came earlier.
    co_await Wait::Until([clock] { return clock->GetArriveAnswerMaskEndTime(); }, token);
    co_await OpenCards(token);
    // A quick answer has brought the voices back already.
    if (!Board::HasUserAnswered()) VoiceRoom()->SetAnswerQuestionsAdjustVolume(true);
}

// Not a coroutine itself: touches and the countdown are switched on at the call, and the returned
// task covers only the cards' animation. It also serves to reopen the cards after a commit that
// wasn't taken.
Task<> SongQuizMediator::OpenCards(CancellationToken token) {
    View()->AnswerPanel->SetEnableBlocksRaycasts(true);
    FightController::Instance()->ExecuteStartCountDownTimer();
    return View()->PlayAnswerItemAnimation(token);
}

Task<> SongQuizMediator::OnSelectAnswerCallBack(int answerItemId) {
    // Leaves before anything is locked, so the user can go on to pick another card.
    if (IsCardCovered(answerItemId)) {
        Game::Toast(LanguageKey::OptionIsWrong);
        co_return;
    }
    auto token = RoundToken();
    // Locked before the request goes out, so that no second card can be chosen while the first is
    // pending.
    View()->AnswerPanel->SetEnableBlocksRaycasts(false);
    for (auto& card : View()->AnswerPanel->ChooseAnswerGroup->AnswerItemList())
        if (card->AnswerItemId() != answerItemId) card->SetOptionsType(EnumAnswerOptionsType::GrayOptions);

    // Read before the wait, so the value sent is the one at the tap and doesn't grow with the
    // reply time.
    int64_t duration = FightManager::ViewModel()->TopPanelData->TimeCountDownUIData->GetAnswerDuration();
    bool isTaken = co_await FightController::Instance()->RequestCommitAnswerCommand(answerItemId, duration);
    // The cards open again only if the commit failed, the round is still running and no answer has
    // been recorded in the meantime.
    if (!isTaken && !token.IsCancelled() && !Board::HasUserAnswered()) co_await OpenCards(token);
}

Task<> SongQuizMediator::OnCommitAnswerWaitFinishState() {
    auto token = RoundToken();
    // The four run side by side, each behind its own condition. A rival who is scored first gets
    // the combo and the score lines without waiting for the user.
    std::vector<AnyTask> steps{CheckTimeCountDownUi(token), ShowAnswerPortrait(token),
                               WaitForOtherEffectPlayFinish(token), WaitForSelfEffectPlayFinish(token)};
    // A step that a resync has skipped counts as seen.
    co_await Quiet(Wait::All(steps));
    // The quiet wait also comes back when the round is cancelled; without this check, a round
    // already broken off would be reported as finished.
    if (token.IsCancelled()) co_return;
    if (auto score = FightManager::ViewModel()->ScoreBoardData->SettlementDetail.Value())
        FightController::Instance()->RequestPlayerAnimFinishCommand(RoomInfoModel::UserId(), score->OnFinished);
}

Task<> SongQuizMediator::CheckTimeCountDownUi(CancellationToken token) {
    // The clock stays until both players have scores, then gives way to the note.
    co_await View()->ScoreboardPanel->UntilBothScored(token);
    View()->TopPanel->TimeCountDownUi->ShowTime(false);
}

Task<> SongQuizMediator::ShowAnswerPortrait(CancellationToken token) {
    auto scores = View()->ScoreboardPanel;
    co_await Wait::Until([scores] { return scores->IsSettlementDetailReady(); }, token);
    View()->AnswerPanel->ChooseAnswerGroup->CanShowAnswerPortrait();
}

Task<> SongQuizMediator::WaitForOtherEffectPlayFinish(CancellationToken token) {
    auto view = View();
    auto place = view->StagePanel->RightContent;
    co_await Wait::Until([place] { return place->IsSettlementDetailReady(); }, token);
    co_await view->PlayComboEffectAnimation(EnumTeamCamp::RightSolo, token);
    co_await view->PlayStagePlayerScoreboard(place, token);

    // Gone when a resync has taken the round back.
    auto rival = Board::Player(EnumTeamCamp::RightSolo);
    // Reported as soon as the rival's own show is over, while the user's may still be playing.
    // Each player is reported under their own id.
    if (auto score = rival->MiniScoreboardData->SettlementDetail.Value())
        FightController::Instance()->RequestPlayerAnimFinishCommand(rival->UserId, score->OnFinished);
}

Task<> SongQuizMediator::WaitForSelfEffectPlayFinish(CancellationToken token) {
    auto view = View();
    auto scores = view->ScoreboardPanel;
    co_await Wait::Until(
        [scores] {
            // The scores alone aren't enough: the result type decides what plays next, so it must
            // be known too.
            return scores->IsSettlementDetailReady() && scores->EnumAnswerResultType() != EnumAnswerResultType::None;
        },
        token);
    // The voices come back before the result plays, and the board is locked at the same point,
    // even if the clock is still running.
    VoiceRoom()->SetAnswerQuestionsAdjustVolume(false);
    EndAnswering();

    // Not awaited, so the combo plays alongside the answer's result.
    Forget(view->PlayComboEffectAnimation(EnumTeamCamp::LeftSolo, token));
    co_await view->PlayAnswerResultAnimation(token);
    auto sprite = view->StagePanel->LeftContent->ElfControl;
    // The default animation is left out because it goes on until another replaces it, and waiting
    // for it might never end.
    co_await Wait::Until([sprite] { return sprite->IsAllAnimationFinishedExceptDefault(); }, token);
    co_await view->PlayScoreboardAnimation(token);
}

// Reached from the user's result, from the public answer and from the end of the round, often more
// than once in a round, so everything in it must bear being repeated.
void SongQuizMediator::EndAnswering() {
    ViewHelper::Remove<GuideMediator>();
    View()->OtherPanel->EnableScreenWarningEffect(false);
    View()->AnswerPanel->SetEnableBlocksRaycasts(false);
    View()->EmojiAtlasPanel->SetDisplay(false, true);
}

// The game can end in the middle of a question, and the board then shows through the result.
Task<> SongQuizMediator::EndAnsweringWithRound(CancellationToken token) {
    // Sleeps through the whole round and wakes when its token is cancelled. By then the view may
    // be gone, hence the check that follows.
    co_await Wait::UntilCancelled(token);
    if (!View()) co_return;
    EndAnswering();
    auto battle = FightManager::Instance();
    // A round that ends for another reason keeps its board here; only the end of the game kills
    // the animations and resets the view.
    if (!battle || !battle->IsGameOver()) co_return;
    battle->ExecuteKillFightAnim();
    View()->ResetView();
}

Task<> SongQuizMediator::OnPublicAnswerState(bool isFinalRound) {
    auto token = RoundToken();
    // Done again here for a user who never answered and so never reached the result step.
    EndAnswering();
    co_await View()->PlayScoreboardFadeOutAnimation(token);
    // Taken quietly, so that a cancelled reveal comes back as a value and the songs below are
    // still stopped.
    auto reveal = co_await Quiet(View()->PlayAnswerRevealAnimation(token));
    // The manager may be gone after the wait. Once the game is no longer running, the song is left
    // to play on.
    if (auto manager = FightManager::Instance(); manager && manager->IsGaming()) StopSongs();
    // Only the last round that was revealed in full goes on to wait for the game's end.
    if (reveal.Cancelled || !isFinalRound) co_return;

    // The game's end cancels this wait.
    co_await Wait::Seconds(FightManager::ConfigTable()->GameOverTimeout(), token);
    // Reached only if the end hasn't come within the configured seconds, so the state is asked for
    // again.
    FightController::Instance()->SyncGameProcessor()->TryReSyncGameOverConnect();
}

void SongQuizMediator::OnButtonPanelEventCallBack(EnumBottomPanelEventType eventType) {
    auto controller = FightController::Instance();
    switch (eventType) {
    case EnumBottomPanelEventType::Back: return Forget(ClickBackButton());
    case EnumBottomPanelEventType::Expression: return controller->SendPostEmoteCommand();
    case EnumBottomPanelEventType::Chat: return controller->SendChatCommand();
    case EnumBottomPanelEventType::MicSwitch: return controller->RequestSwitchVoiceCommand();
    }
}

Task<> SongQuizMediator::ClickBackButton() {
    // The mediator's own token, not the round's: the dialogs stay open when a round changes
    // beneath them.
    auto token = Token();
    auto closeType = co_await Game::Command<OpenOptionCommand>(token)->Execute(true, Self());
    // Leaving takes two confirmations, first in the options and then in the message box; any other
    // choice at either one returns to the game.
    if (closeType != OptionMediator::ECloseType::ClickExit) co_return;
    auto click = co_await Game::Command<ExitMidwayCommand>(token)->Execute();
    if (click != EMessageBoxClickType::ClickBtn1) co_return;
    Game::Command<EndFightCommand>(token)->Execute(EnumQuitGameReasonType::exitGame);
}

bool SongQuizMediator::OnAndroidBackPressed() {
    // Outside the rounds the press isn't taken here, and no dialog opens.
    if (!FightManager::Instance() || IsOutsideRounds()) return false;
    Forget(ClickBackButton());
    return true;
}

void SongQuizMediator::OnPortraitClickCallBack(int64_t userId) {
    FightController::Instance()->OpenUserPanelCommand(userId);
}

void SongQuizMediator::OnClickEmojiCallBack() { View()->EmojiAtlasPanel->SetDisplay(true, false); }

void SongQuizMediator::OnPlaySpriteAnimationCallBack(int64_t userId, Ref<StagePlayerUI> stagePlayerUi,
                                                     EElfAnimationType type) {
    // The small sprite on the stage and the large copy get the same type. The place comes from the
    // caller, while the large copy's side is worked out from the user id.
    stagePlayerUi->PlayAnimationForElfControl(type);
    bool isUser = userId == RoomInfoModel::UserId();
    View()->PlayPlayerBigElfShowTimeAnim(isUser ? EnumTeamCamp::LeftSolo : EnumTeamCamp::RightSolo, type);
}

void SongQuizMediator::OnPlayQuestionAudioEventCallBack(const std::vector<std::string>& audioUrls) {
    constexpr int Volume = 100, PauseMs = 2000;
    // A question plays exactly one sound, in a loop with a pause of two seconds; an empty list or
    // several addresses stop the playback instead.
    if (audioUrls.size() != 1) return StopSongs();
    Log::Info(this, "PlayQuestionAudio", audioUrls[0]);
    Forget(VoiceRoom()->StartPlayTRTCAudio(audioUrls[0], WholeSound, EndlessLoops, Volume, PauseMs));
}

void SongQuizMediator::OnPlayAnswerAudioCallBack(const std::vector<std::string>& audioUrls) {
    constexpr int Volume = 70;
    // During a running game, sounds are ignored outside the rounds, as in a resync. After the game
    // they are allowed again, since IsGaming is then false.
    if (audioUrls.empty() || (FightManager::Instance()->IsGaming() && IsOutsideRounds())) return;
    // Several sounds go out as one list, whereas a single one replaces the current song and loops
    // without a pause.
    if (audioUrls.size() > 1) return Forget(VoiceRoom()->StartPlayTRTCAudioList(audioUrls));
    StopSongs();
    Forget(VoiceRoom()->StartPlayTRTCAudio(audioUrls[0], WholeSound, EndlessLoops, Volume, 0));
}

} // namespace Tovrin
