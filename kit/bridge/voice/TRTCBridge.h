#pragma once
#include "engine/core/Shared.h"
#include "engine/core/Slot.h"
#include "engine/interop/HostObject.h"
#include "kit/bridge/BridgeModule.h"
#include <deque>
#include <map>

namespace Kesto::Kit::TRTCBridge {

namespace TRTCStatus {
inline constexpr int Disconnected = 0;
inline constexpr int Connecting = 1;
inline constexpr int Connected = 2;
} // namespace TRTCStatus

// One turn of one singer: what song recognition is started for, and what its results are matched by.
struct SingingTurn {
    std::string roomId, playId;
    int pipelineId = 0;
    int singerTurn = 0;

    bool operator==(const SingingTurn&) const = default;
};

// What the host reports when song recognition has stopped.
struct SingerWorks {
    bool uploadAudioFile = false;
    std::string audioFile, resultRecord;
    SingingTurn turn;
    int singerId = 0;
    int64_t costTimeMillis = 0;
    std::string humming;
};

// The host's voice room: the microphone, audio that plays into the room, song recognition and pitch scoring.
//
// Callbacks may be empty. They run on the main thread, perhaps inside the call that passed them, and their errors are
// logged. After Dispose nothing is sent, and only OnPlayingBgm goes on.
class TRTCBridge : public Shared {
public:
    static constexpr auto AndroidClassName = "com.zv.libostrel.plugin.TrtcPluginEntry";

    using Done = std::function<void(int code)>;
    using OnRecognised = std::function<void(int64_t costTimeMillis, const std::string& humming)>;
    using OnScored =
        std::function<void(int snippetId, const std::string& m4aAudioFilePath, int score, const std::string& humming)>;

    // A TRTCStatus, after the enter or leave that it ends has been told.
    Slot<int> TrtcStatusChanged;
    Slot<int /*userId*/, bool /*isVad*/, bool /*hasVolume*/> TrtcUserSpeakingStatusChanged;
    Slot<const std::string& /*roomId*/, int /*userId*/> OnRemoteUserEnterRoom;
    // The reason: 0 left, 1 timed out, 2 was removed, 3 became a listener.
    Slot<const std::string& /*roomId*/, int /*userId*/, int /*reason*/> OnRemoteUserLeaveRoom;
    Slot<int /*cmdId*/, int64_t /*seq*/, const std::string& /*data*/> OnReceivedCustomCmdMsg;
    // The host wants the background music paused (false) or resumed (true). That is for the next game too, so it is
    // told even after Dispose.
    const std::shared_ptr<Slot<bool>> OnPlayingBgm = std::make_shared<Slot<bool>>();

    // Raises HostError when the host has no voice-room plug-in.
    static Held<TRTCBridge> Create();
    ~TRTCBridge() override { Dispose(); }
    void Dispose();

    // Ends with 0 in the room, else with -1. One at a time: a second enter takes the first one's answer, and so does
    // a second leave. The credentials and configurations count only until the host has accepted some.
    void EenterTRTC(const std::string& roomId, const std::string& userSig, int appId, Done done,
                    const std::string& acrConfig, const std::string& scoreConfig);
    // Ends with 0, or with -1 when the host refuses the call.
    void ExitTRTC(Done done);
    // The host's last TRTCStatus.
    int GetStatus() const { return _status; }
    // Whether the host has sent it.
    bool SendCustomCmdMsg(int cmdId, const std::string& data);

    // Whether the room hears the microphone, and whether it is on at all.
    void StartLocalAudio() { Call("startAudioPush"); }
    void StopLocalAudio() { Call("stopAudioPush"); }
    void SetOpen(bool isOpen, int underage, std::function<void(bool success)> done);
    void SetRemoteAudioVolume(int userId, int volume) { Call("setRemoteAudioVolume", userId, volume); }

    // `aid` is the caller's name for this playing; times are milliseconds. Ends with the host's code.
    void StartPlayAudio(const std::string& url, int aid, int loopCount, int volume, bool publish, bool smooth,
                        int startTime, int endTime, Done done);
    void StopPlayAudio(int aid) { Call("stopAudio", aid); }
    void PauseAudio(int aid) { Call("pauseAudio", aid); }
    void ResumeAudio(int aid) { Call("resumeAudio", aid); }
    void SetAudioVolume(int aid, int volume) { Call("setAudioVolume", aid, volume); }
    void PreloadAudios(const std::string& urlsJson);
    // Forgets all that was preloaded.
    void DeletePreloadAudios() { Call("clearPreloadAudioCache"); }

    // The callback gets every result for this turn, until two newer turns have been started.
    void StartAcrRecognition(const SingingTurn& turn, const std::string& targetWorkSinger,
                             int64_t pkSingRecognizeInterval, bool acrResultSwitch, OnRecognised onRecognised);
    void StopAcrRecognition(std::function<void(const SingerWorks&)> done);

    // The callback gets up to two scores for this snippet.
    void StartMidiRecognition(int snippetId, bool acrScoreSwitch, const std::string& midi, OnScored onScored);
    void StopMidiRecognition() { Call("stopMidiRecognition"); }

private:
    struct Recognition {
        SingingTurn turn;
        OnRecognised callback;
    };
    struct Scoring {
        OnScored callback;
        int remainingUses;
    };

    TRTCBridge() = default;

    template <class... A> void Call(std::string_view method, const A&... arguments) {
        if (_plugin) _plugin.Call(method, arguments...);
    }
    template <class... A> std::function<void(A...)> WhileOpen(std::function<void(A...)> handler);
    void Initialize();
    void OnAudioModule(bool ready, const std::string& roomId);
    void OnStatusReport(const std::string& roomId, int status);
    void OnStatus(int status);
    void OnRealtimeDetect(const SingingTurn& turn, int64_t costTimeMillis, const std::string& humming);
    void OnMidiScoreStopped(int snippetId, const std::string& audioFile, int score, const std::string& humming);

    HostObject _plugin;
    bool _isInitTrtc = false;
    int _status = TRTCStatus::Disconnected;
    std::deque<std::pair<std::string, int>> _reports;
    // The room that the host was last asked to connect to, and the other one before it.
    std::string _roomId, _formerRoomId, _leavingRoomId;
    Slot<int> _entering, _leaving;
    std::deque<Recognition> _recognitions;
    Slot<const SingerWorks&> _recognitionStopping;
    std::map<int, Scoring> _scorings;
};

} // namespace Kesto::Kit::TRTCBridge
