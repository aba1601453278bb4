#pragma once
#include "GameLauncher/Model/NetStatusModel.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include "engine/tasks/Cancellation.h"

namespace Zorvik {

// Keeps one fight going: it watches the connections, pauses and resumes, asks for snapshots, rebuilds the screens
// after them, and quits.
class FightManager : public Shared {
public:
    // Empty outside a fight.
    static Held<FightManager> Ins();

    explicit FightManager(Held<BaseContext> game);
    // Stops all of the fight's work and closes its screens. Harmless twice.
    void Dispose();

    // What the screens animate under: the token of the frames, or that of the last snapshot until the next frame.
    CancellationToken Token() const { return _token; }
    // A frame's show has not ended yet.
    bool IsShowing() const { return _show && !_show.Finished(); }
    void NoteShow(Task<> show) { _show = std::move(show); }
    // Both cancel what the last snapshot has started.
    void RecordCancellationToken(CancellationToken token);
    void RecordSyncSnapshotCancellationToken();

    // For a mask that somebody else will lower; an animation has GameMaskCommand::Hold. Nothing outside a fight.
    static void ShowGameMask(bool isShow, const std::string& tag, MaskType maskType = MaskType::BottomMask);
    // From the use of a prop until its message has been shown; and over everything, from the last message until the
    // fight's end has been shown.
    static constexpr auto UsePropMask = "UseProp", GameOverMask = "GameOverCommand";

    // Breaks off the frames and takes the server's snapshot. Not in the guide, and not once the fight is ending.
    void Resync();
    // The same a frame later, for frames that have gone by without their shows; also after the last message.
    void ResyncAfterSkip();
    // Tells a server that waits for it that the event has been shown: once, though a snapshot may show it again.
    Task<> ReportShown(std::string callbackParams);
    // The newest ordered message that has been handled, shown or not.
    int NewestMsgSeq() const { return _newestMsgSeq; }
    void NoteMessage(int msgSeq) { _newestMsgSeq = msgSeq; }
    // The ordered messages go on after this one.
    void ExpectMessagesAfter(int msgSeq);
    // Unless the message after this one comes soon after that time, a snapshot is taken.
    void ExpectNextMessageBy(int msgSeq, int64_t stampMs);
    // The last message, from its arrival on.
    const std::optional<IM_GameOverInfo>& GameOverInfo() const { return _gameOverInfo; }
    void NoteGameOver(IM_GameOverInfo info) { _gameOverInfo = std::move(info); }
    // For when the server says that the fight is over: its last message may still be on its way. Whether it has come.
    Task<bool> WaitForGameOver(CancellationToken token);

    bool IsPauseTime() const { return _isPauseTime; }
    void PauseGame(bool isPauseTimeScale);
    void ResumeGame(bool isSyncSnapshot);
    // The server's pause, with its popup. If its end is not heard of, a snapshot is taken.
    void IMMsgPause(const IM_GamePauseInfo& pause);
    // The fight has been saved, and the player is told.
    void ShowSaved();
    void StopAllGameShow();
    // Cancelled by that: what is opened for the play, such as the settings, goes before its end is shown.
    CancellationToken PlayToken() const { return _play.Token(); }

    // Leaves the group and the voice room; with a reason, once the server has ended the play. False when it has not,
    // and while another quit is waiting for it.
    Task<bool> Quit(std::optional<EDeletePlayReason> forceQuitReason);
    bool IsQuitting() const { return _isQuit; }
    bool HasQuit() const { return _isQuitSuccess; }
    Task<> ExitTRTC();
    void SetIMGroup(std::string imGroupId) { _imGroupId = std::move(imGroupId); }
    void ExitIMGroup();

    // Stops the fight for good, tells the player that the connection is lost, and then goes home.
    Task<> GiveUpReconnecting();
    bool IsReconnecting() const { return _reconnectMsgBox.has_value(); }
    bool IsReconnectTimeout() const { return _isReconnectTimeout; }
    // Ends the watch on the connections, and reports what it has seen.
    void UnregisterNetListener();

    // Loads those that are missing.
    void ShowAllViews();
    void CloseAllViews();
    // The card's details, the revive panel and all masks.
    void CloseAllDialog();
    // Bring the table, or the challenge, to the model's state without a show.
    Task<> SyncGameView(CancellationToken token);
    void SyncChallengeView(CancellationToken token, bool isCloseAllView);
    // Connections and microphones.
    void RefreshPlayerState();

    // Reports a played card to the host.
    void TrackPlaycardType(int handCardId, int targetCardId, bool isDrag, bool isDragPlayCard);

private:
    struct RecordNetConnnet {
        std::string time;
        ENetChannel type{};
        bool connnect = false;
        FIELDS(time, type, connnect)
    };

    void BreakFrames();
    void SyncGameBaseShow(CancellationToken token);

    void RegisterNetListener();
    void OnConnectionChanged(ENetChannel channel, bool isConnected);
    void OnDisconnectedFor(int seconds);
    void CancelReconnectMsgBox();
    void ReportConnections();

    Held<BaseContext> _game;
    std::string _imGroupId;
    CancellationToken _token;
    Task<> _show;
    CancellationSource _snapshotViews, _play;
    int _newestMsgSeq = 0;
    std::string _reportedShow;
    std::optional<IM_GameOverInfo> _gameOverInfo;
    Subscription _skipTimer, _pauseDeadline;
    bool _isPauseTime = false, _isQuit = false, _isQuitSuccess = false, _isDisposed = false;

    Subscriptions _netListener;
    std::vector<RecordNetConnnet> _recordNetConnnets;
    // While the box is open.
    std::optional<CancellationSource> _reconnectMsgBox;
    // In seconds; negative for no limit.
    float _maxDisconnectDuration = -1;
    bool _isReconnectTimeout = false;
};

} // namespace Zorvik
