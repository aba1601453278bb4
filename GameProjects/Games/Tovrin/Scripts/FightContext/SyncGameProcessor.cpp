/*
 * Starts a resync when the connection drops or returns, when the app comes back from the
 * background, or when the battle stands still. BeginSync parks the battle in the sync state and
 * gives the new run its token; the request loop fetches a snapshot, and OnRequestSyncGame ends the
 * battle or replays the round and then lets the held messages go. EndSync cancels the run before,
 * so only the newest one carries on.
 */
#include "Tovrin/Scripts/FightContext/SyncGameProcessor.h"
#include "GameLauncher/Common/MessageBox/StandardMessageBoxes.h"
#include "GameLauncher/Model/NetStatusModel.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/GameContext/TovrinContext.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "framework/mvs/Contexts.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

namespace {

// With a second between attempts, this comes to more than 16 minutes of waiting before the battle
// is given up.
constexpr int MaxSyncAttempts = 999;
constexpr double SyncRetrySeconds = 1;
// The longest phase is the scores: the rival's at once, the user's after the time-out, and the server's wait for them.
constexpr double StandstillSeconds = 40;

void CloseConnectionDialogs() {
    Game::Command<RemoveTargetPriorityMessageBoxCommand>()->Execute(EMessageBoxPriority::Warning);
}

} // namespace

void SyncGameProcessor::Init() {
    auto net = Game::Model<NetStatusModel>();
    _watches += net->GetDisconnectDurationProperty(ENetChannel::IM)->SubscribeChanges([this](int seconds) {
        OnDisconnectDuration(seconds);
    });
    _watches += net->GetIsConnectProperty(ENetChannel::IM)->SubscribeChanges([this](bool isConnected) {
        OnConnect(isConnected);
    });
    _watches += Contexts::Get<TovrinContext>()->IsIOSBackground.SubscribeChanges([this](bool isBackground) {
        if (!isBackground) TryReSyncGameContinueConnect();
    });
}

void SyncGameProcessor::Dispose() {
    // The watches and the timer go before the run is ended, so that none of them can start
    // another.
    _watches.Dispose();
    _standstill.Dispose();
    EndSync(EnumSyncGameType::Standby);
    IsNetworkLoss = false;
}

bool SyncGameProcessor::CanResync() const {
    auto manager = FightManager::Instance();
    return !IsNetworkLoss && manager->IsRunning() && !manager->IsGameOver();
}

void SyncGameProcessor::OnDisconnectDuration(int seconds) {
    if (!CanResync() || !FightManager::Instance()->IsGaming()) return;
    // Called as the seconds count up. From 1 on the dialog opens, once, as the resync is then
    // under way; past the limit the battle is given up, and CanResync turns later calls away.
    if (seconds > SongQuizViewDefines::ReconnectTimeout)
        GiveUp();
    else if (seconds >= 1)
        TryReSyncGameConnect(false);
}

void SyncGameProcessor::OnConnect(bool isSuccess) {
    // Passes false because the drop has already begun a resync that has not asked for its
    // snapshot. With the check, that one would be left waiting for good.
    if (isSuccess && FightManager::Instance()->IsGaming()) TryReSyncGameContinueConnect(false);
}

void SyncGameProcessor::OnProgress() {
    // Replaces the timer, so the 40 seconds count from the latest progress. It repeats, should one
    // resync not get the battle moving.
    _standstill = Timer::Every(StandstillSeconds, [this] { Self()->TryReSyncGameContinueConnect(); });
}

void SyncGameProcessor::TryReSyncGameContinueConnect(bool isCheckState) {
    if (!CanResync() || (isCheckState && _syncGameType == EnumSyncGameType::Syncing)) return;
    Forget(RequestWithRetryAsync(BeginSync()));
}

void SyncGameProcessor::TryReSyncGameConnect(bool fastRequestSyncData) {
    if (!CanResync() || _syncGameType == EnumSyncGameType::Syncing) return;
    auto token = BeginSync();
    Forget(LeaveIfAsked(Game::Command<OpenReconnectCommand>()->Execute(true)));
    if (fastRequestSyncData) Forget(RequestWithRetryAsync(token));
}

CancellationToken SyncGameProcessor::BeginSync() {
    EndSync(EnumSyncGameType::Syncing);
    auto state = FightManager::Instance()->CurrentProgress();
    // A resync that follows another finds the battle already parked. Noting the state again would
    // lose the one that was really interrupted.
    if (state != EnumStateMachineType::FightSyncGameProgress) {
        if (!state) Log::Error("战斗框已启动, 但游戏未启动, 尝试执行断线重连机制来抓回战斗");
        _lastFightType = state.value_or(EnumStateMachineType::FightSelectSpriteProgress);
        FightController::Instance()->ExecuteSwitchState(EnumStateMachineType::FightSyncGameProgress);
    }
    return _run.Renew();
}

void SyncGameProcessor::EndSync(EnumSyncGameType nextState) {
    _syncGameType = nextState;
    // A cancelled run does not get to clear its own flags, so they are cleared for it here.
    _isApplying = IsSnapshotRecovery = IsAnnounceAnswerStart = false;
    _run.Cancel();
}

void SyncGameProcessor::GiveUp() {
    EndSync(EnumSyncGameType::SyncFailed);
    IsNetworkLoss = true;
    FightController::Instance()->TrtcControl()->SetTRTCOpen(false);
    CloseConnectionDialogs();
    Forget(LeaveIfAsked(Game::Command<OpenReconnectTimeoutCommand>()->Execute()));
}

Task<> SyncGameProcessor::LeaveIfAsked(Task<EMessageBoxClickType> dialog) {
    if (co_await dialog == EMessageBoxClickType::ClickBtn1)
        Forget(FightController::Instance()->DisposeController(EnumQuitGameReasonType::exitGame, false));
}

Task<> SyncGameProcessor::RequestWithRetryAsync(CancellationToken token) {
    constexpr int PatienceWithRefusals = 3;
    int refusals = 0;
    for (int attempt = 0; attempt < MaxSyncAttempts; ++attempt) {
        if (attempt > 0) co_await Wait::Seconds(SyncRetrySeconds, token);
        auto snapshot = co_await Attach(FightController::Instance()->RequestSyncGameCommand(), token);
        if (snapshot.IsSuccess()) co_return co_await OnRequestSyncGame(snapshot.Value(), token);
        // Only refusals in a row count: two refusals, a request without an answer and another
        // refusal leave the count at 1.
        refusals = snapshot.IsUnanswered() ? 0 : refusals + 1;
        // A server that says no each time has no more of the battle than one that knows no such room.
        if (refusals == PatienceWithRefusals || snapshot.ErrorCode() == HttpErrorCode::RoomNotExist)
            co_return co_await OnRequestSyncGame({}, token);
    }
    GiveUp();
}

Task<> SyncGameProcessor::OnRequestSyncGame(SyncPlayResponse snapshot, CancellationToken token) {
    _syncGameType = EnumSyncGameType::Synced;
    if (Game::Model<MatchModel>()->IsMatchProcess()) {
        Log::Error("该局战斗已异常结束, playId 为空, 取消本次战斗重连, 交给匹配逻辑处理");
        co_return;
    }
    // If the game over itself is being held, the battle can end with its result: the replay is
    // skipped and the message released below.
    if (snapshot.IsFinish() && !_held.gameOver) {
        Log::Error("该局战斗已异常结束");
        Game::Toast(LanguageKey::DuelIsOver);
        Forget(FightController::Instance()->DisposeController(EnumQuitGameReasonType::cancel));
        co_return;
    }

    // Takes over the holding of messages, as the type is no longer Syncing. Nothing is awaited in
    // between, so no message slips past.
    _isApplying = true;
    if (!snapshot.IsFinish()) {
        // A replay that fails is logged and the resync still finishes, or the messages would stay
        // held. A cancelled one stops here, for a newer run owns the state by then.
        auto replayed = co_await Attempt(Replay(std::move(snapshot), token));
        if (replayed.Status == TaskStatus::Faulted) Log::Exception(replayed.Exception);
        token.ThrowIfCancelled();
    }
    IsSnapshotRecovery = false;
    // An open message box means that the user has seen the trouble; otherwise the resync stays
    // silent.
    if (!FightManager::Instance()->IsGameOver() && ViewHelper::GetMediator<MessageBoxMediator>())
        Game::Toast(LanguageKey::Reconnected);
    // The last event's handlers have these frames to start in.
    co_await Wait::Frames(2, token);
    // This cancels the method's own token, so nothing after it may wait on that. The held messages
    // follow once the holding is over.
    EndSync(EnumSyncGameType::Synced);
    CloseConnectionDialogs();
    ReleaseHeldMessages();
}

} // namespace Tovrin
