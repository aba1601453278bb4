/*
 * Runs the search for a rival, from joining the queue to the moment a rival is found or the user
 * goes home. OnEnable subscribes to MatchModel and starts the clock, and from then on the model's
 * changes, the clock and the buttons drive the screen. RequestJoinMatch repeats a failed join
 * until _isFound or _isReadyClose stops it. Leaving goes through BeginClose, which sets
 * _isReadyClose, so that coroutines resuming later can tell that the screen is done.
 */
#include "Tovrin/Scripts/Views/MatchView/MatchMediator.h"
#include "GameLauncher/Command/IMCommand/IMGroupCommands.h"
#include "GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "GameLauncher/Model/NetStatusModel.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Command/LobbyCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Match/MatchCommands.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "engine/io/Random.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include <cmath>

namespace Tovrin {
namespace {

Task<> QuitIMGroup(std::string groupId) {
    if (groupId.empty()) co_return;
    auto result = co_await Game::Command<QuitIMGroupCommand>()->Execute(groupId);
    if (result.code != 0) Log::Error("MatchResultCommand", "QuitIMGroup failed:", result.desc);
}

// The battle starts as soon as the matched room has been joined.
void LeaveMatchedBattle() {
    if (auto battle = FightManager::Instance(); battle && battle->IsRunning())
        Forget(FightController::Instance()->DisposeController(EnumQuitGameReasonType::other));
}

bool IsSeasonOver() {
    auto user = Game::Model<UserGameModel>();
    // Without a user model the season counts as over, which ends the search.
    return !user || TimeHelper::Timestamp() >= user->SeasonInfo().seasonStatus.endTime;
}

} // namespace

void MatchMediator::OnLoaded() {
    _match = Game::Model<MatchModel>();
    _ownPortraitMediator = ViewHelper::ConnectMediator<UserPortraitMediator>(Self(), View()->OwnPortrait);
    _enemyPortraitMediator = ViewHelper::ConnectMediator<UserPortraitMediator>(Self(), View()->EnemyPortrait);
    OnClick(View()->CancelMatchBtn, [this] { Forget(OnClickCancelMatchBtn()); });
    OnClick(View()->ConfirmBtn, [this] { Forget(OnClickConfirmBtn()); });
}

void MatchMediator::OnEnable() {
    _isReadyClose = false;
    _match->Reset();
    // The last match's group says nothing about this one's.
    _match->SetIsAddImGrouop(false);
    _match->SetIsMatchProcess(true);

    // The clock need not begin at zero. If 12 seconds of searching are already on record, the
    // start is put 12 seconds back and the display opens at 00:12.
    _matchStartTime = frame.RealTime() - _match->RequestMatchDuration();
    _clock = Timer::Every(0.2, [this] { UpdateMatchingTime(); });
    // If the time or the season is already over, nothing more is set up and no join request goes
    // out.
    if (!UpdateMatchingTime()) return;

    auto network = Game::Model<NetStatusModel>();
    network->ResetTime();
    _watches +=
        network->DisconnectDuration().SubscribeChanges([this](int seconds) { OnDisconnectDurationChanged(seconds); });
    _watches += _match->IsMatchSuccess().SubscribeChanges(
        [this](bool isSuccess) { Forget(isSuccess ? OnMatchSuccess() : RequestJoinMatch()); });
    _watches += _match->IsAddIMGroup().SubscribeChanges([this](bool) { RefreshConfirmBtn(); });
    // The end of the countdown is judged again when the connection drops after it. A user who had
    // to confirm and did not is then sent home, while a HandleTimeout that is already running goes
    // on.
    _watches += _match->IsConnectIM().SubscribeChanges([this](bool isConnected) {
        if (!isConnected && _isCountdownEnd) OnConfirmCountdownEnd();
    });
    _watches += _match->FailedData().SubscribeChanges([this](auto& failure) { OnMatchFailed(failure.reason); });

    _enemyPortraitMediator->ShowDefault(false);
    Forget(ShowOwnPortrait());
    Forget(RequestJoinMatch());
}

// BeginClose calls this directly, so the clock and the subscriptions stop before the view is
// removed.
void MatchMediator::OnDisable() {
    _isReadyClose = true;
    _clock = {};
    _watches.Dispose();
    _match->SetIsMatchProcess(false);
    if (auto view = View()) {
        view->StopAllAnim();
        view->Countdown->PauseCountdown();
    }
}

Task<> MatchMediator::ShowOwnPortrait() {
    auto token = Token();
    _ownPortraitMediator->ShowDefault(true);
    auto user = co_await Game::Command<Tovrin::GetUserCommand>(token)->Execute();
    // The screen may have closed during the request, hence the check before the portrait is
    // touched.
    if (!token.IsCancelled()) _ownPortraitMediator->Show(true, user.portrait);
}

bool MatchMediator::IsNextStage() const {
    return _isReadyClose || _match->IsSelectElf().Value() || _match->IsCancelMatch().Value();
}

// _isRequest keeps a second request from going out while one is awaited. A change of
// IsMatchSuccess to false also leads here, and does nothing once a rival has been found.
Task<> MatchMediator::RequestJoinMatch() {
    auto token = Token();
    while (!_isRequest && !_isReadyClose && !_isFound) {
        int64_t now = TimeHelper::TimestampMs();
        bool isFirst = _match->RequestMatchTimestampMs() == 0;
        // The first request sends 0, and a repeated one the time at which the search began: at
        // 100000 ms with 3.5 seconds waited it sends 96500. isFirst must be read before the new
        // timestamp is stored.
        int64_t joinTime = isFirst ? 0 : now - std::llround(_match->RequestMatchDuration() * 1000);
        _match->SetRequestMatchTimestampMs(now);
        _match->SetMatchId(NewUuid());
        _isRequest = true;
        if (FightManager::Instance()->IsReplayTestModel) co_return ShowMatchTips();

        auto joined = co_await Quiet(Game::Command<JoinMatchCommand>(token)->Execute(joinTime, _match->MatchId()));
        _isRequest = false;
        // A rival may be found although the reply was lost; and after a close the id is the next screen's.
        if (_isReadyClose || _isFound) co_return;
        if (joined.Value.IsSuccess()) co_return ShowMatchTips();
        _match->ResetMatchId();
        int code = joined.Value.ErrorCode();
        // Trying again would not help against a penalty or a lack of tickets, so these two go
        // home. Other errors are tried again after RetrySeconds.
        if (code == HttpErrorCode::Punishment || code == HttpErrorCode::TicketsNotEnough) co_return CloseViewAndBack();
        co_await Wait::Seconds(RetrySeconds, token);
    }
}

void MatchMediator::ShowMatchTips() {
    std::vector<std::string> tips;
    for (auto& tip : _match->GetMatchTips()) tips.push_back(tip.GetTip());
    // With two or more tips the method passes itself on as the callback, so the model's tips are
    // read afresh for each round. A single tip simply stands there.
    if (tips.size() > 1) return View()->PlayTipsTextAnim(tips, [this] { ShowMatchTips(); });
    View()->MatchTip->SetText(tips.empty() ? "" : tips.front());
}

bool MatchMediator::UpdateMatchingTime() {
    constexpr int MatchingTimeout = 35;
    // The fraction is cut off, so 34.9 seconds still show 00:34 and the search ends at 35.
    int seconds = int(frame.RealTime() - _matchStartTime);
    if (seconds >= MatchingTimeout) {
        Game::Toast(LanguageKey::NoMatch);
    } else {
        View()->MatchingTime->SetText(Format("{0:02}:{1:02}", seconds / 60, seconds % 60));
        if (!IsSeasonOver()) return true;
        Game::Toast(LanguageKey::SeasonHasEnded);
        Forget(Game::Command<LeaveQueueCommand>()->Execute());
    }
    // OnEnable may be the caller and is still running, so the close waits for the next fixed step.
    // Dropping the clock keeps the message from coming again until then.
    Forget(GoHomeSoon());
    _clock = {};
    return false;
}

bool MatchMediator::OnAndroidBackPressed() {
    // Once a rival is found the key does nothing, yet it is still reported as handled.
    if (!_match->IsMatchSuccess().Value()) Forget(OnClickCancelMatchBtn());
    return true;
}

Task<> MatchMediator::OnClickCancelMatchBtn() {
    if (_isReadyClose) co_return;
    auto token = Token();
    auto click = co_await Game::Command<MessageBoxCommand>(token)->OpenTwoBtnBox(Game::Text(LanguageKey::StopLooking),
                                                                                 Game::Text(LanguageKey::KeepLooking),
                                                                                 Game::Text(LanguageKey::Stop), Self());
    if (click != EMessageBoxClickType::ClickBtn2) co_return;
    auto exit = co_await Game::Command<ExitMatchCommand>(token)->Execute();
    // If the server refuses, the screen stays open and the search goes on.
    if (exit.IsSuccess()) CloseViewAndBack();
}

void MatchMediator::OnMatchFailed(const std::string& reason) {
    if (reason == "opponentNotFind") {
        // It has crossed with the rival's own message.
        if (_isFound) return;
        Game::Toast(LanguageKey::NobodyIsFree);
    }
    CloseViewAndBack();
}

// Before the success view the search is given up; with a confirmation still owed, the countdown is
// treated as over; otherwise the server is asked. The first two go through a timer because closing
// disposes _watches, which holds the very subscription that is calling. A close drops the timer
// along with _clock.
void MatchMediator::OnDisconnectDurationChanged(int seconds) {
    if (seconds < DisconnectTimeout) return;
    if (!_isMatchSuccessView)
        _clock = Timer::After(0, [this] { GiveUp(); });
    else if (_match->IsShowConfirm() && !_match->IsOwnConfirmed())
        _clock = Timer::After(0, [this] { OnConfirmCountdownEnd(); });
    else
        Forget(HandleTimeout());
}

void MatchMediator::BeginClose() {
    // The id is passed by value, so the coroutine keeps it when the model moves on to another
    // match.
    if (_match->IsAddIMGroup().Value()) Forget(QuitIMGroup(_match->MatchGroupData().imGroupId));
    OnDisable();
    _match->ResetMatchId();
}

void MatchMediator::CloseViewAndBack(bool isReturnHome) {
    if (_isReadyClose) return;
    BeginClose();
    if (isReturnHome) {
        LeaveMatchedBattle();
        Game::Command<OpenHomeCommand>()->Execute();
    }
    ViewHelper::Remove(Self());
}

Task<> MatchMediator::GoHomeSoon() {
    co_await Wait::FixedStep(Token());
    CloseViewAndBack();
}

void MatchMediator::GiveUp() {
    // A screen that is already closing shows no second message.
    if (!_isReadyClose) Game::Toast(LanguageKey::NoMatch);
    CloseViewAndBack();
}

void MatchMediator::ReMatch() {
    if (_isReadyClose) return;
    // This must come before SetIsMatchProcess(true), because the OnDisable inside it sets that
    // flag to false.
    BeginClose();
    Game::Toast(LanguageKey::NoMatch);
    // The battle must not open the home as it ends.
    _match->SetIsMatchProcess(true);
    LeaveMatchedBattle();
    Game::Command<OpenMatchViewCommand>()->Execute(false);
}

} // namespace Tovrin
