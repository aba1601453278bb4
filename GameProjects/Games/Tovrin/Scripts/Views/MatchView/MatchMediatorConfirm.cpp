/*
 * Takes a found match through its confirmation and on to the battle, home or a new search.
 * OnMatchSuccess plays the transition, and RefreshMatchConfirmView then starts the countdown and
 * listens for confirmations and a cancellation. If the countdown or the connection ends without a
 * verdict, HandleTimeout asks the server for a snapshot and hands over to the battle if one is
 * under way. _isFound, _isClickConfirmBtn and _isResolving let their steps start once, and
 * _isReadyClose stops those that resume after a close.
 */
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/Model/NetStatusModel.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "Tovrin/Scripts/FightContext/Command/Request/FightRequestCommands.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Match/MatchCommands.h"
#include "Tovrin/Scripts/Views/MatchView/MatchMediator.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Tovrin {

Task<> MatchMediator::OnMatchSuccess() {
    constexpr double ShortestSearchSeconds = 2;
    // Setting _isFound also ends the retry loop in RequestJoinMatch.
    if (std::exchange(_isFound, true)) co_return;
    _clock = {};
    // The question whether to stop looking may still be open and no longer applies.
    ViewHelper::RemoveSubView<MessageBoxMediator>(Self());
    View()->CancelMatchBtn->SetInteractable(false);
    // A rival found after 0.5 seconds is shown 1.5 seconds later. After a longer search there is
    // no wait.
    if (double rest = _matchStartTime + ShortestSearchSeconds - frame.RealTime(); rest > 0)
        co_await Wait::Seconds(rest, Token());
    if (_isReadyClose) co_return;

    Game::Command<StopTRTCLocalSoundByTypeCommand>()->Execute(EAudioType::DressUpSound);
    StopSound(EAudioName::bgm);
    PlaySound(EAudioName::MatchingPage_Success);
    Game::Command<SetVibrateCommand>()->Execute(3, 500);
    View()->PlayMatchTransitionAnim([this] { Forget(OnTransitionComplete()); });
    // From here on a lost connection is no longer answered by giving up the search, but by what
    // the confirmation has reached.
    _isMatchSuccessView = true;
    RefreshMatchConfirmView();
}

void MatchMediator::RefreshMatchConfirmView() {
    auto view = View();
    bool mustConfirm = _match->IsShowConfirm();
    view->ConfirmCountTip->Owner()->Parent()->SetActive(mustConfirm);
    view->ConfirmedTip->Owner()->SetActive(mustConfirm);
    view->UnconfirmedTip->Owner()->SetActive(!mustConfirm);
    view->Countdown->IsPlayWarningSound = false;
    RefreshConfirmBtn();

    _watches += _match->ConfirmCount().Subscribe([this](int count) { Forget(OnConfirmCountChanged(count)); });
    _watches += _match->IsCancelMatch().SubscribeChanges([this](bool) { OnCancelMatch(); });
    _watches += view->Countdown->OnCountdownFinished.Subscribe([this] { OnConfirmCountdownEnd(); });

    // The subscription above reports changes only, so a cancellation that arrived during the wait
    // or before it has to be looked up here. A countdown with no time left is ended at once rather
    // than started.
    if (_match->IsCancelMatch().Value())
        OnCancelMatch();
    else if (float seconds = _match->ConformLeftSecond(); seconds > 0)
        view->Countdown->StartCountdown(seconds);
    else
        OnConfirmCountdownEnd();
}

void MatchMediator::RefreshConfirmBtn() {
    // The button needs both a match that asks for confirmation and a joined group. The group may
    // come later, so the subscription in OnEnable calls this again.
    View()->ConfirmBtnParent->SetActive(_match->IsShowConfirm() && _match->IsAddIMGroup().Value());
}

Task<> MatchMediator::OnTransitionComplete() {
    if (_isReadyClose || !View()) co_return;
    // The warning sound is held back until the transition is over.
    View()->Countdown->IsPlayWarningSound = true;
    if (!_match->IsShowConfirm() || _isClickConfirmBtn) co_return;
    auto guide = co_await Game::Command<ShowGuideCommand>(Token())->Execute(
        GuideMediator::EGuideType::MatchClickConfirm, View()->ConfirmBtnParent, Self(), {});
    // Finishing the guide counts as the user's confirmation. If the button was pressed as well,
    // _isClickConfirmBtn keeps it to one request.
    if (guide.shown) co_await OnClickConfirmBtn();
}

Task<> MatchMediator::OnClickConfirmBtn() {
    // The flag is not cleared again on this screen: one press is enough, and the loop below
    // repeats the request every half second until it is answered for good or the screen closes.
    if (_isReadyClose || std::exchange(_isClickConfirmBtn, true)) co_return;
    auto token = Token();
    View()->ConfirmBtnImage->SetAlpha(0.5);
    View()->ConfirmBtnEffect->SetActive(false);
    while (!_isReadyClose) {
        auto result = co_await Game::Command<ConfirmMatchCommand>(token)->Execute(_match->MatchGroupData().roomId);
        // Without a ticket the server cancels the match, and that message tells the user.
        if (result.IsSuccess() || result.ErrorCode() == HttpErrorCode::TicketsNotEnough) co_return;
        if (!result.Error().empty()) Game::ToastText(result.Error());
        co_await Wait::Seconds(RetrySeconds, token);
    }
}

Task<> MatchMediator::OnConfirmCountChanged(int count) {
    constexpr int Players = 2;
    auto view = View();
    view->ConfirmCountTip->SetText(Game::Text(LanguageKey::ConfirmedCount, count, Players));
    if (count == 0) {
        for (auto& mask : {view->OwnPortraitMask, view->EnemyPortraitMask}) mask->Owner()->SetActive(false);
        co_return;
    }
    // The count changes at once, but the ticks wait for the transition. The view may be gone by
    // then, so it is tested again.
    co_await Wait::Until([view] { return !view || !view->IsPlayMatchTransitionAnim(); }, Token());
    if (_isReadyClose || !view) co_return;
    // Read after the wait, so confirmations that came in meanwhile are included.
    for (auto userId : _match->ConfirmData().confirmUserIds) {
        if (userId == Game::UserId())
            view->PlayConfirmAnim(view->OwnPortraitMask, view->OwnConfirmIcon);
        else
            view->PlayConfirmAnim(view->EnemyPortraitMask, view->EnemyConfirmIcon);
    }
}

void MatchMediator::OnCancelMatch() {
    auto& cancel = _match->CancelMatchData();
    // A user who is not among those who caused the cancellation is put back into the search. One
    // who is gets the reason and goes home.
    if (!std::ranges::count(cancel.cancelUserId, Game::UserId())) return ReMatch();
    Game::Toast(cancel.reason == "ticketNotEnough" ? LanguageKey::NoTicketsLeft : LanguageKey::NoMatch);
    CloseViewAndBack();
}

void MatchMediator::OnConfirmCountdownEnd() {
    _isCountdownEnd = true;
    // Without the group there is nothing to wait for. Otherwise only a user who had to confirm,
    // has not pressed the button and has no connection is given up here; for the rest the server
    // decides.
    if (!_match->IsAddIMGroup().Value()) {
        Log::Error(this, "onConfirmCountdownEnd add IM group failed!");
        GiveUp();
    } else if (!_match->IsShowConfirm() || _match->IsConnectIM().Value() || _isClickConfirmBtn) {
        Forget(HandleTimeout());
    } else {
        GiveUp();
    }
}

// No message has said what became of the match, so the server is asked. A duel that has begun goes on without this
// client, and is lost if it leaves, so a connection that is gone gets some time to come back.
Task<> MatchMediator::HandleTimeout() {
    constexpr double LateMessageSeconds = 3;
    // Both the countdown and a lost connection lead here, possibly several times.
    if (std::exchange(_isResolving, true)) co_return;
    auto token = Token();
    co_await Wait::Seconds(LateMessageSeconds, token);
    // Ends when the connection is back or has been gone for 15 seconds. If it has been gone for 6
    // at this point, up to 9 more are allowed. The condition captures the models and not this
    // screen.
    co_await Wait::Until(
        [match = _match, network = Game::Model<NetStatusModel>()] {
            return match->IsConnectIM().Value() || network->DisconnectDuration().Value() >= DisconnectTimeout;
        },
        token);
    // The late message may have arrived during the wait. The same is asked again after the
    // snapshot, since that takes time too.
    if (IsNextStage()) co_return;
    auto snapshot = co_await AskForSnapshot(token);
    if (IsNextStage()) co_return;

    auto resync = FightController::Instance()->SyncGameProcessor();
    if (resync && snapshot && OrDefault(false, [&] { return LeaveToBattle(*snapshot); })) {
        resync->TryReSyncGameContinueConnect();
        // The battle removes this screen once it has caught up.
        co_await Wait::Seconds(SongQuizViewDefines::ReconnectTimeout, token);
    }
    // Reached without a battle to return to, and also when the battle has not removed this screen
    // within ReconnectTimeout.
    GiveUp();
}

// None after any failure.
Task<std::optional<SyncPlayResponse>> MatchMediator::AskForSnapshot(CancellationToken token) {
    auto fight = FightManager::SongFightContext();
    if (!fight) {
        Log::Error(this, "SongFightContext被异常结束");
        co_return std::nullopt;
    }
    auto sync = co_await Quiet(fight->GetCommand<SyncPlayStateCommand>(token)->Execute());
    if (sync.Value.IsSuccess()) co_return sync.Value.Value();
    co_return std::nullopt;
}

// False when there is no battle to leave it to.
bool MatchMediator::LeaveToBattle(const SyncPlayResponse& snapshot) {
    using enum EnumSyncPlayDataType;
    // Only the latest phase counts. A pick is written into the model as its message would have
    // done, and a battle already in its rounds ends the matching process. In other phases the
    // caller gives up.
    auto phase = snapshot.GetLatestImDataType();
    if (phase == SelectSprite) _match->SetSeletElfData(snapshot.GetSelectSpriteData());
    if (phase == RoundsStart) _match->SetIsMatchProcess(false);
    return phase == SelectSprite || phase == RoundsStart;
}

} // namespace Tovrin
