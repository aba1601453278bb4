#pragma once
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include "engine/tasks/Cancellation.h"

namespace Zorvik {

class FightConnection;

struct FightPause {
    bool isPauseTimeScale = true;
};
struct FightResume {
    bool isSyncSnapshot = false;
};

// Keeps one fight going: it pauses and resumes, asks for snapshots, and quits.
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
    // A new token ends what the last snapshot has started.
    void RecordCancellationToken(CancellationToken token);
    void RecordSyncSnapshotCancellationToken();

    // For a mask that somebody else will lower; an animation has GameMaskCommand::Hold. Nothing outside a fight.
    static void ShowGameMask(bool isShow, const std::string& tag, MaskType maskType = MaskType::BottomMask);
    // From the use of a prop until its message has been shown; and over everything, from the last message until the
    // fight's end has been shown.
    static constexpr auto UsePropMask = "UseProp", GameOverMask = "GameOverCommand";

    // Breaks off the frames and takes the server's snapshot. Not in the guide, and not once the fight is ending.
    void Resync();
    // Resyncs a frame later, for frames that have gone by without their shows; also after the last message.
    void ResyncAfterSkip();

    bool IsPauseTime() const { return _isPauseTime; }
    void PauseGame(FightPause how = {});
    void ResumeGame(FightResume how = {});
    // The server's pause, with its popup. If its end is not heard of, a snapshot is taken.
    void IMMsgPause(const IM_GamePauseInfo& pause);
    // The fight has been saved, and the player is told.
    void ShowSaved();
    void StopAllGameShow();
    // Cancelled by that: what is opened for the play, such as the settings, goes before its end is shown.
    CancellationToken PlayToken() const { return _play.Token(); }

    // Leaves the fight's seat; with a reason, once the server has ended the play. False when it has not,
    // and while another quit is waiting for it.
    Task<bool> Quit(std::optional<EDeletePlayReason> forceQuitReason);
    bool IsQuitting() const { return _isQuit; }
    bool HasQuit() const { return _isQuitSuccess; }
    // Voice room and group go with the seat, which either call leaves. Harmless once the player sits elsewhere.
    void ExitTRTC();
    void ExitIMGroup();
    const Held<FightConnection>& Connection() const { return _connection; }

    // Reports a played card to the host.
    void TrackPlaycardType(int handCardId, int targetCardId, bool isDrag, bool isDragPlayCard);

private:
    void BreakFrames();

    Held<BaseContext> _game;
    Held<FightConnection> _connection;
    // That of the seat, which no message has to name.
    int _roomId;
    CancellationToken _token;
    Task<> _show;
    CancellationSource _snapshotViews, _play;
    Subscription _skipTimer, _pauseDeadline;
    bool _isPauseTime = false, _isQuit = false, _isQuitSuccess = false, _isDisposed = false;
};

} // namespace Zorvik
