/*
 * Ties the host's bridge to the game's events for as long as the context lives, and turns the
 * host's callbacks into tasks and results. Starting takes a renewed bridge and points its
 * callbacks at the service's events; ending cancels the plays first, then stops recognition and
 * disposes the bridge. A play waits for the host's code, the caller's token or the end of the
 * service, whichever comes first.
 */
#include "GameLauncher/Service/TRTCService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "engine/tasks/TaskSource.h"
#include "foundation/Log.h"

namespace GameLauncher {

std::string MidiResult::ToString() const {
    return Format("snippetId: {}\nmidiAudioFilePath: {}\nscore: {}\nhumming: {}\nhumming.Length: {}\n", snippetId,
                  midiAudioFilePath, score, humming, humming.size());
}

void TRTCService::OnStart() {
    auto music = Launcher::Service<HostMusicService>();
    _bridge = music->RenewBridge();
    Keep(music->IsPlaying().SubscribeChanges(std::ref(_onPlayingBgm)));
    // OnDestroy leaves this cancelled, and without a renewal every later StartPlayAudio would
    // throw at once.
    _closing.Renew({Token()});
    _bridge->TrtcStatusChanged = [this](int status) { OnConnectionChanged(status); };
    _bridge->TrtcUserSpeakingStatusChanged = std::ref(_onUserSpeakingStatusChanged);
    _bridge->OnRemoteUserEnterRoom = std::ref(_onRemoteUserEnterRoom);
    _bridge->OnRemoteUserLeaveRoom = [this](const std::string& roomId, int userId, int reason) {
        _onRemoteUserLeaveRoom(roomId, userId, EUserExitReason(reason));
    };
    _bridge->OnReceivedCustomCmdMsg = std::ref(_onReceivedCustomCmdMsg);
}

// The disposed bridge stays, so that screens which go after their context may still call.
void TRTCService::OnDestroy() {
    _closing.Cancel();
    if (_bridge) {
        CloseMicrophone();
        // Guarded one by one, so that an error in either does not keep the bridge from being
        // disposed.
        Guard([&] { StopAcrRecognition(nullptr); });
        Guard([&] { StopMidiRecognition(); });
        _bridge->Dispose();
        if (auto music = Launcher::Service<HostMusicService>()) Guard([&] { music->RenewBridge(); });
    }
    _onTRTCStatusChanged.Clear();
    _onUserSpeakingStatusChanged.Clear();
    _onRemoteUserEnterRoom.Clear();
    _onRemoteUserLeaveRoom.Clear();
    _onReceivedCustomCmdMsg.Clear();
    _onPlayingBgm.Clear();
    _status.Dispose();
    _waitList.clear();
    _lostRoomId.clear();
    SettleIn({});
}

Task<int> TRTCService::StartPlayAudio(std::string url, int aid, int volume, PlayOptions options,
                                      CancellationToken token) {
    // Taken before the wait, because _closing may have been renewed for another start by the time
    // the play resumes.
    auto closing = _closing.Token();
    auto unwanted = CancellationSource::Linked({token, closing});
    unwanted.Token().ThrowIfCancelled();

    TaskSource<int> source;
    auto ended = source.Task();
    try {
        // The callback takes the source with it, so if the host drops it unanswered, the task ends
        // as cancelled, which becomes -1 below.
        _bridge->StartPlayAudio(url, aid, options.loopCount, volume, options.publish, options.smooth, options.startTime,
                                options.endTime, [source = std::move(source)](int code) { source.Complete(code); });
    } catch (const std::exception& error) {
        Log::Exception(error);
        throw;
    }

    // Quiet hands back a cancellation as a flag instead of throwing, which leaves room to stop the
    // audio first.
    auto [cancelled, code] = co_await Quiet(Attach(ended, unwanted.Token()));
    // A closing context releases the host's player as a whole.
    if (token.IsCancelled() && !closing.IsCancelled()) Guard([&] { StopPlayAudio(aid); });
    unwanted.Token().ThrowIfCancelled();
    // Here the host has let go of the callback without a word.
    co_return cancelled ? -1 : code;
}

void TRTCService::StartMidiRecognition(int snippetId, bool acrScoreSwitch, const std::string& midi,
                                       std::function<void(const MidiResult&)> callback) {
    // Captures by value because the host calls it after this method has returned.
    auto onScored = [=](int, const std::string& audioFile, int score, const std::string& humming) {
        if (callback) callback({snippetId, audioFile, score, humming});
    };
    Guard([&] { _bridge->StartMidiRecognition(snippetId, acrScoreSwitch, midi, onScored); });
}

} // namespace GameLauncher
