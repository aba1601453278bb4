#pragma once
#include "GameLauncher/Common/MessageBox/MessageBoxData.h"
#include "Tovrin/Scripts/FightContext/DataStruct/FightResponses.h"
#include "engine/core/Shared.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"
#include <map>

namespace Tovrin {

// Brings a battle back in line with the server after a lost message or connection: it fetches a snapshot and replays
// the round into the view model, an event a frame. Room messages are held back meanwhile, and applied afterwards.
// Nothing is resynced once the game is over.
class SyncGameProcessor : public Shared {
public:
    // A round is being replayed: the board's animations jump to their ends.
    bool IsSnapshotRecovery = false;
    // That round has reached its reveal, so its results are not shown again. Lasts two frames beyond the replay.
    bool IsAnnounceAnswerStart = false;
    // The battle has been given up, and its messages are ignored.
    bool IsNetworkLoss = false;

    // Begins to watch the connection, and ends that and any resync.
    void Init();
    void Dispose();
    EnumSyncGameType syncGameType() const { return _syncGameType; }

    // Asks for a snapshot once a second until one comes; three refusals in a row end the battle. With `isCheckState` a
    // resync under way is left to it.
    void TryReSyncGameContinueConnect(bool isCheckState = true);
    // For a game over that is overdue.
    void TryReSyncGameOverConnect() { TryReSyncGameContinueConnect(); }
    // Shows the reconnecting dialog. The snapshot is asked for at once, or else when the connection is back.
    void TryReSyncGameConnect(bool fastRequestSyncData);
    // The battle has moved on. If it then stands still for longer than any phase lasts, its last messages were lost.
    void OnProgress();

    // True when the resync has taken the message.
    bool TryBlockedSeqData(const IM_ROUNDSTART& message);
    bool TryBlockedEventData(const IM_GameEventsData& message);
    bool TryBlockedAnswerTimeoutDataSeqData(const IM_AnswerTimeoutData& message);
    bool TryBlockedGameOver(const IM_GAMEOVER& message);

    // Keeps the user's answer, for a snapshot has none.
    void SetPlayerCommitAnswerResponse(int roundId, int commitAnswerId, int duration, CommitAnswerResponse response);

private:
    // By id.
    using Events = std::map<int, IM_EventsData>;
    struct HeldMessages {
        std::optional<IM_ROUNDSTART> roundStart;
        Events events;
        std::optional<IM_AnswerTimeoutData> answerTimeout;
        std::optional<IM_GAMEOVER> gameOver;
    };
    struct Round {
        IM_ROUNDSTART start;
        Events events;
    };

    bool CanResync() const;
    bool IsHolding() const { return _syncGameType == EnumSyncGameType::Syncing || _isApplying; }
    void OnDisconnectDuration(int seconds);
    void OnConnect(bool isSuccess);
    CancellationToken BeginSync();
    void EndSync(EnumSyncGameType nextState);
    void GiveUp();
    Task<> LeaveIfAsked(Task<EMessageBoxClickType> dialog);
    Task<> RequestWithRetryAsync(CancellationToken token);
    Task<> OnRequestSyncGame(SyncPlayResponse snapshot, CancellationToken token);
    Task<> Replay(SyncPlayResponse snapshot, CancellationToken token);
    void ExecuteSelectSpriteSync(const IM_SELECTSPRITE& message);
    Round MergeRoundStartSyncData(const SyncPlayResponse& snapshot) const;
    Task<> ExecuteRoundStartSync(Round round, SyncPlayResponse snapshot, CancellationToken token);
    void RestoreRound(const IM_ROUNDSTART& round, const std::optional<IM_PkInfo>& pkInfo);
    void RestoreOwnAnswer(const IM_ROUNDSTART& round, const std::optional<IM_AnswerInfo>& answerInfo);
    void ReleaseHeldMessages();

    EnumSyncGameType _syncGameType = EnumSyncGameType::Standby;
    // The state that the resync has interrupted.
    EnumStateMachineType _lastFightType = EnumStateMachineType::FightSelectSpriteProgress;
    bool _isApplying = false;
    HeldMessages _held;
    std::optional<CommitAnswerResponse> _playerCommitAnswerResponse;
    // Of the newest resync, which ends the one before.
    CancellationSource _run;
    Subscriptions _watches;
    Subscription _standstill;
};

} // namespace Tovrin
