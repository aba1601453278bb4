#pragma once
#include "GameLauncher/Service/HostMusicService.h"
#include "engine/core/Enum.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"
#include <limits>

namespace GameLauncher {

using Kesto::Kit::TRTCBridge::SingerWorks;
using Kesto::Kit::TRTCBridge::SingingTurn;
namespace TRTCStatus = Kesto::Kit::TRTCBridge::TRTCStatus;

ENUM(ERoomStatus, Idle, InRoom, Entering, Exiting)
ENUM(EUserExitReason, Active, Timeout, Kicked, SwitchToAudience)

// What the game's server hands out for a room. The signature and the recognition keys are never for a log.
struct EnterRoomParams {
    std::string RoomId, UserSig;
    int AppId = 0;
    // JSON texts; see TRTCModel.
    std::string AcrConfig, ScoreConfig;
};

// A request to be in a room, or in none.
struct BaseRoomParams {
    std::optional<EnterRoomParams> room;
    TRTCBridge::Done Callback;
    // How often it has made the service leave another room.
    int RetryCount = 0;

    bool IsExit() const { return !room; }
    // Whether things are as it wants them.
    bool IsStatusEqual(ERoomStatus status, const std::string& roomId) const;
    // The callback's error is logged.
    void InvokeCallback(int code) const;
    std::string ToString() const { return IsExit() ? "ExitRoomParams" : "EnterRoomParams " + room->RoomId; }
};

// How an audio is played.
struct PlayOptions {
    static constexpr int Endless = std::numeric_limits<int>::max();

    // As the host counts loops; 0 plays once.
    int loopCount = 0;
    // Whether the room hears it.
    bool publish = false;
    bool smooth = false;
    // Milliseconds; an end of 0 is the audio's end.
    int startTime = 0, endTime = 0;
};

// The outcome of scoring the pitch of one snippet.
struct MidiResult {
    int64_t snippetId = 0;
    std::string midiAudioFilePath;
    int score = 0;
    std::string humming;

    std::string ToString() const;
};

// A game's one gate to the host's voice room. Codes are 0 for success, -1 for a failure, else the host's.
// Callbacks may be empty, and their errors are logged. Once the service has ended, nothing reaches the host and
// callbacks are dropped unanswered.
//
// Every entry has the room hear the microphone, but it is off on the way in and out. Whether it is on is for Microphone
// to say.
class TRTCService : public BaseService {
public:
    using Done = TRTCBridge::Done;

    // One change of room is under way at a time. Of the requests that come meanwhile only the newest is carried out;
    // an older one succeeds if the room happens to be as it wanted. Each is answered once, perhaps inside the call;
    // the one that made a change hears of it just before Status does. A host that says nothing for 15 seconds has
    // failed to enter, or has left.
    void EnterTRTC(EnterRoomParams room, Done callback) { Request({std::move(room), std::move(callback)}); }
    void ExitTRTC(Done callback) { Request({std::nullopt, std::move(callback)}); }

    // Idle too while the host has lost the room, and InRoom again if it finds it before the next request.
    const Property<ERoomStatus>& Status() const { return _status; }
    // Empty unless it is in a room or leaving one.
    const std::string& InRoomId() const { return _inRoomId; }
    int WaitListCount() const { return _waitList.size(); }
    // The request whose change of room is under way.
    const std::optional<BaseRoomParams>& NowProcess() const { return _nowProcess; }
    // The host's last TRTCStatus.
    int GetStatus() const { return _bridge->GetStatus(); }

    // With a TRTCStatus, after the change of room that it ends.
    const Event<int /*status*/>& OnTRTCStatusChangedEvent() const { return _onTRTCStatusChanged; }
    const Event<int /*userId*/, bool /*isVad*/, bool /*hasVolume*/>& OnUserSpeakingStatusChangedEvent() const {
        return _onUserSpeakingStatusChanged;
    }
    const Event<const std::string& /*roomId*/, int /*userId*/>& OnRemoteUserEnterRoomEvent() const {
        return _onRemoteUserEnterRoom;
    }
    const Event<const std::string& /*roomId*/, int /*userId*/, EUserExitReason>& OnRemoteUserLeaveRoomEvent() const {
        return _onRemoteUserLeaveRoom;
    }
    const Event<int /*cmdId*/, int64_t /*seq*/, const std::string& /*data*/>& OnReceivedCustomCmdMsgEvent() const {
        return _onReceivedCustomCmdMsg;
    }
    // The host wants the background music paused (false) or resumed (true).
    const Event<bool /*isPlaying*/>& OnPlayingBgmEvent() const { return _onPlayingBgm; }

    // Whether the host has sent it to the room.
    bool SendCustomCmdMsg(int cmdId, const std::string& data) { return _bridge->SendCustomCmdMsg(cmdId, data); }

    // Whether the room hears the microphone, and whether it is on at all. Outside a room it cannot be switched on.
    void StartLocalAudio() { _bridge->StartLocalAudio(); }
    void StopLocalAudio() { _bridge->StopLocalAudio(); }
    void SetOpen(bool isOpen, int underage, std::function<void(bool success)> callback);
    void SetRemoteAudioVolume(int userId, int volume) { _bridge->SetRemoteAudioVolume(userId, volume); }

    // Plays a file or URL under the caller's id, at a volume of 0 to 100, and resumes where the host reports the end.
    // Cancelling the token stops the audio; the context's end cancels the task too.
    Task<int> StartPlayAudio(std::string url, int aid, int volume, PlayOptions options, CancellationToken token);
    void StopPlayAudio(int aid) { _bridge->StopPlayAudio(aid); }
    void PauseAudio(int aid) { _bridge->PauseAudio(aid); }
    void ResumeAudio(int aid) { _bridge->ResumeAudio(aid); }
    void SetAudioVolume(int aid, int volume) { _bridge->SetAudioVolume(aid, volume); }
    void PreloadAudios(const std::string& urlsJson) { _bridge->PreloadAudios(urlsJson); }
    // Forgets all that was preloaded.
    void DeletePreloadAudios() { _bridge->DeletePreloadAudios(); }

    // The callback gets every result for this turn.
    void StartAcrRecognition(const SingingTurn& turn, const std::string& targetWorkSinger,
                             int64_t pkSingRecognizeInterval, bool acrResultSwitch, TRTCBridge::OnRecognised callback) {
        _bridge->StartAcrRecognition(turn, targetWorkSinger, pkSingRecognizeInterval, acrResultSwitch,
                                     std::move(callback));
    }
    void StopAcrRecognition(std::function<void(const SingerWorks&)> callback) {
        _bridge->StopAcrRecognition(std::move(callback));
    }

    // The callback gets up to two scores for this snippet. A failure to start is logged.
    void StartMidiRecognition(int snippetId, bool acrScoreSwitch, const std::string& midi,
                              std::function<void(const MidiResult&)> callback);
    void StopMidiRecognition() { _bridge->StopMidiRecognition(); }

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void Request(BaseRoomParams request);
    void DropOldestRequest();
    bool IsAsWanted(const BaseRoomParams& request) const { return request.IsStatusEqual(_status.Value(), _inRoomId); }
    void ProcessWaitList();
    void CarryOut(BaseRoomParams request);
    void BeginTransition(BaseRoomParams request);
    void OnTransitionFinished(int code);
    void GiveUpTransition();
    void SettleIn(std::string roomId);
    void CloseMicrophone();
    void OnConnectionChanged(int status);

    Held<TRTCBridge> _bridge;
    CancellationSource _closing;

    Property<ERoomStatus> _status;
    std::string _inRoomId, _lostRoomId;
    std::deque<BaseRoomParams> _waitList;
    std::optional<BaseRoomParams> _nowProcess;
    int _lastTransition = 0;
    Subscription _transitionLimit;
    bool _answeringOlder = false;
    // As it was last given with the microphone.
    int _underage = 0;

    Event<int> _onTRTCStatusChanged;
    Event<int, bool, bool> _onUserSpeakingStatusChanged;
    Event<const std::string&, int> _onRemoteUserEnterRoom;
    Event<const std::string&, int, EUserExitReason> _onRemoteUserLeaveRoom;
    Event<int, int64_t, const std::string&> _onReceivedCustomCmdMsg;
    Event<bool> _onPlayingBgm;
};

} // namespace GameLauncher
