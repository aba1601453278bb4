/*
 * Fetches a snapshot when the frames have broken off, and turns the outcome into the number from
 * which they go on. TrySync is polled and leaves its result in _lastTry, from which
 * ReqRemoteSnapshotAsync picks the way out: the snapshot's number, a replay of the game-over
 * message, closing the fight, or stopping where the frames stand. The count of unusable snapshots
 * starts afresh with each request, while that of replays lasts as long as the object.
 */
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/GameRuntimeCommand.h"
#include "GameLauncher/Command/CommonGameCommand/UntilSuccessCommand.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/SyncSnapshotCommand.h"
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/ZorvikFightBehavior.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightConnection.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "fightsync/Contexts/RemoteModel.h"

namespace Zorvik {

namespace {

constexpr double SnapshotRetrySeconds = 1;
constexpr int MaxUnusableSnapshots = 5;
// A snapshot that was asked for earlier may break off one; a frame that always fails must not come for ever.
constexpr int MaxGameOverReplays = 3;

bool FailedWith(const CommonResult<int>& result, int errorCode) {
    return !result.IsSuccess() && result.ErrorCode() == errorCode;
}

// The frames end where they stand.
TBS::RemoteSnapshot NoMoreFrames() { return {FightMessageModel::Ins()->NewestMsgSeq(), true}; }

} // namespace

Task<TBS::RemoteSnapshot> GameRuntimeCommand::ReqRemoteSnapshotAsync(CancellationToken token) {
    auto manager = FightManager::Ins();
    auto messages = FightMessageModel::Ins();
    auto model = ZorvikFightModel::Ins();
    model->SetIsOnSnapshot(true);
    // Clears the flag on whichever way the coroutine ends, an exception included.
    Subscription synced([model] { model->SetIsOnSnapshot(false); });

    // An old success left here would be returned below as a new snapshot when TrySync stops
    // without asking.
    _lastTry = {};
    _unusableSnapshots = 0;
    // In real time, for the fight may be paused.
    co_await Fight::Command<UntilSuccessCommand>(token)->Execute(
        std::bind_front(&GameRuntimeCommand::TrySync, Self(), token), "拉取战斗快照", SnapshotRetrySeconds, {}, {},
        Clock::Real);

    if (_lastTry.IsSuccess()) co_return {_lastTry.Value(), false};
    bool isOver = FailedWith(_lastTry, HttpErrorCode::GameIsOver);
    // The error code may arrive before the last message does, so that message is waited for. If it
    // comes its frame is replayed, otherwise the fight is closed.
    if (messages->GameOverInfo() || (isOver && co_await messages->WaitForGameOver(token))) co_return ReplayGameOver();
    if (isOver) co_return Leave();
    if (FailedWith(_lastTry, HttpErrorCode::GameIsSave))
        manager->ShowSaved();
    else if (!manager->IsQuitting())
        Forget(manager->Connection()->GiveUpReconnecting());
    co_return NoMoreFrames();
}

Task<int> GameRuntimeCommand::TrySync(CancellationToken token) {
    auto manager = FightManager::Ins();
    // In these cases a snapshot is of no more use, so polling stops without a request and _lastTry
    // stays as it was.
    if (FightMessageModel::Ins()->GameOverInfo() || manager->Connection()->IsReconnectTimeout() || manager->HasQuit())
        co_return 0;
    // Asks for another round of polling without spending a request on a connection that is still
    // being restored.
    if (manager->Connection()->IsReconnecting()) co_return 1;
    auto sync = Fight::Command<SyncSnapshotCommand>(token);
    _lastTry = co_await sync->Execute();
    // Counts over the whole request, not in a row: an ordinary failure in between does not set it
    // back.
    if (sync->WasUnusable()) ++_unusableSnapshots;
    bool isFinal = FailedWith(_lastTry, HttpErrorCode::GameIsOver) || FailedWith(_lastTry, HttpErrorCode::GameIsSave);
    // The conditional binds last, so any one of these reasons gives 0. An ordinary failure gives 1
    // and is tried again; the fifth unusable snapshot gives 0.
    co_return _lastTry.IsSuccess() || isFinal || _unusableSnapshots == MaxUnusableSnapshots ? 0 : 1;
}

// The last message has come, but its frame has not been shown: it is queued again, on a tidy table.
TBS::RemoteSnapshot GameRuntimeCommand::ReplayGameOver() {
    // Calls one to three replay the message, and the fourth leaves the fight. So does a model
    // without the own player's data.
    if (++_gameOverReplays > MaxGameOverReplays || !ZorvikFightModel::Ins()->SelfPlayerInfo) return Leave();
    auto manager = FightManager::Ins();
    auto over = FightMessageModel::Ins()->GameOverInfo().value();
    manager->RecordSyncSnapshotCancellationToken();
    ZorvikFightModel::Ins()->CurrentEventCache.clear();
    FightScreens::Open(manager->Token());
    Forget(FightScreens::SyncGameView(manager->Token()));

    int last = over.baseInfo.msgSeq;
    auto queue = Fight::Model<TBS::RemoteModel>();
    queue->Reset();
    // With a last message numbered 120, the queue is set to stand at 119 and 120 is pushed as the
    // next frame. The returned number must be the same 119, or the frames would not go on with the
    // message just queued.
    queue->SetRemoteSnapshotNum(last - 1, false);
    queue->PushRemoteData(last, int(ZorvikFightBehavior::GameOver), over, false);
    return {last - 1, false};
}

TBS::RemoteSnapshot GameRuntimeCommand::Leave() {
    // The number is read before the closing starts, so that closing cannot affect it.
    auto end = NoMoreFrames();
    if (!FightManager::Ins()->IsQuitting()) Forget(Game::Command<CloseZorvikFightCommand>()->Execute({}));
    return end;
}

void GameRuntimeCommand::OnFixFrameError(TBS::eFixFrameError) { FightManager::Ins()->ResyncAfterSkip(); }

void GameRuntimeCommand::OnFrameRunningStart(bool isRunToLast) {
    if (isRunToLast) FightManager::Ins()->ResyncAfterSkip();
}

} // namespace Zorvik
