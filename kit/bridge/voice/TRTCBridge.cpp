/*
 * Passes voice-room calls to a plug-in object of the Android host and turns the host's messages
 * back into slots and callbacks. Initialize registers handlers on one listener, wrapped in
 * WhileOpen so that they fall silent once Dispose has emptied `_plugin`. Entering starts the audio
 * module if need be, then asks for a connection; its success is learnt from a later status report,
 * through OnStatusReport and OnStatus. Pending callbacks are stored before the host is called,
 * since it may answer inside that call.
 */
#include "kit/bridge/voice/TRTCBridge.h"
#include "engine/interop/HostProxy.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Kesto::Kit::TRTCBridge {

using std::string;

namespace {

constexpr auto CallbackInterface = "com.zv.libostrel.callback.IOstrelToAppTrtcCallback";
// Results of a turn may still come after the next has started. With turns 1, 2 and 3 started, turn
// 1 is forgotten.
constexpr size_t KeptRecognitions = 2;
constexpr int ScoresPerSnippet = 2;

// Callers check their arguments before `_plugin`, so a bad argument ends with -1 even after
// Dispose, while a good one is then dropped unanswered.
void Refuse(const char* reason, const TRTCBridge::Done& done) {
    Log::Error("TRTCBridge", reason);
    if (done) done(-1);
}

// A host that answers twice must not end a call twice.
template <class A> std::function<void(A)> Once(std::function<void(A)> callback) {
    return [callback = std::move(callback)](A argument) mutable {
        // Emptied before the call, so an answer that arrives inside the callback finds nothing
        // left to run. A callback that was empty from the start is skipped the same way.
        if (auto first = std::exchange(callback, nullptr)) first(argument);
    };
}

} // namespace

// For the host, which may call when the bridge is disposed or gone; holds the bridge while the handler runs.
template <class... A> std::function<void(A...)> TRTCBridge::WhileOpen(std::function<void(A...)> handler) {
    // The weak reference keeps the host, which holds the handler, from owning the bridge.
    return [weak = Weak(), handler = std::move(handler)](A... arguments) {
        if (auto self = weak.lock(); self && self->_plugin) handler(std::move(arguments)...);
    };
}

Held<TRTCBridge> TRTCBridge::Create() {
    Held<TRTCBridge> bridge(new TRTCBridge);
    // Runs once the Held owns the bridge, because the handlers registered here take weak
    // references to it.
    bridge->Initialize();
    return bridge;
}

void TRTCBridge::Initialize() {
    auto listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelTrtcListener");
    // std::function deduces the signature from the lambda, which gives WhileOpen its argument
    // types.
    auto on = [&](const char* method, auto handler) { listener->On(method, WhileOpen(std::function(handler))); };
    on("onRtcConnectStatusChanged", [this](string roomId, int status) { OnStatusReport(roomId, status); });
    on("onUserSpeakingStatusChanged",
       [this](int userId, bool isVad, bool hasVolume) { TrtcUserSpeakingStatusChanged(userId, isVad, hasVolume); });
    on("onRemoteUserEnterRoom", [this](string roomId, int userId) { OnRemoteUserEnterRoom(roomId, userId); });
    on("onRemoteUserLeaveRoom",
       [this](string roomId, int userId, int reason) { OnRemoteUserLeaveRoom(roomId, userId, reason); });
    on("onRealtimeDetect",
       [this](string roomId, string playId, int pipelineId, int singerTurn, string, int64_t cost, string humming) {
           OnRealtimeDetect({roomId, playId, pipelineId, singerTurn}, cost, humming);
       });
    on("onSingingSingerWorksStopped", [this](bool upload, string audioFile, string record, string roomId, string playId,
                                             int pipelineId, int singerId, int turn, int64_t cost, string humming) {
        // The report is not matched with a turn: the latest stop takes the first one, and its
        // `turn` tells which it was.
        _recognitionStopping.CallOnce(
            {upload, audioFile, record, {roomId, playId, pipelineId, turn}, singerId, cost, humming});
    });
    on("onMidiScoreStopped", [this](int snippetId, string audioFile, int score, string humming) {
        OnMidiScoreStopped(snippetId, audioFile, score, humming);
    });
    on("onReceivedCustomCmdMsg", [this](int cmdId, int seq, string data) { OnReceivedCustomCmdMsg(cmdId, seq, data); });
    // Captures the shared slot instead of the bridge and goes without WhileOpen, which is how
    // these two outlive Dispose.
    listener->On("pauseBGM", [slot = OnPlayingBgm] { (*slot)(false); });
    listener->On("resumeBGM", [slot = OnPlayingBgm] { (*slot)(true); });

    // Set before "initialize" is sent: Call does nothing without a plug-in, and WhileOpen would
    // drop a report made during that call.
    _plugin = HostObject(AndroidClassName);
    Call("initialize", listener);
}

void TRTCBridge::Dispose() {
    // Emptied first, so a second Dispose, such as the destructor's, sends no second "release", and
    // whatever the host says meanwhile is dropped. Pending callbacks are then forgotten
    // unanswered. `_reports` is left alone, because the loop in OnStatusReport may be the caller
    // and still has to pop its front.
    if (auto plugin = std::exchange(_plugin, {})) Guard([&] { plugin.Call("release"); });
    _status = TRTCStatus::Disconnected;
    _entering.Clear();
    _leaving.Clear();
    _recognitions.clear();
    _recognitionStopping.Clear();
    _scorings.clear();
    TrtcStatusChanged.Clear();
    TrtcUserSpeakingStatusChanged.Clear();
    OnRemoteUserEnterRoom.Clear();
    OnRemoteUserLeaveRoom.Clear();
    OnReceivedCustomCmdMsg.Clear();
}

void TRTCBridge::EenterTRTC(const string& roomId, const string& userSig, int appId, Done done, const string& acrConfig,
                            const string& scoreConfig) {
    if (roomId.empty()) return Refuse("EenterTRTC roomId is null or empty!", done);
    if (userSig.empty()) return Refuse("EenterTRTC userSig is null or empty!", done);
    if (!_plugin) return;
    // Lives until the entry has ended, or another has taken its place.
    auto entry = std::make_shared<Done>(std::move(done));
    _entering = [entry](int code) {
        if (*entry) (*entry)(code);
    };
    if (_isInitTrtc) return OnAudioModule(true, roomId);

    auto answer = std::make_shared<Slot<bool>>();
    *answer = WhileOpen(std::function([this, roomId, waiting = std::weak_ptr(entry)](bool ready) {
        // A success counts even when its entry has been overtaken, and a later failure does not
        // undo it.
        _isInitTrtc |= ready;
        // If room B is asked for before A's answer, A's answer must neither connect to A nor fail
        // B; B's own answer goes on.
        if (!waiting.expired()) OnAudioModule(ready, roomId);
    }));
    auto callback = HostProxy::Create(CallbackInterface);
    callback->On("onInitialSucceed", [answer] { answer->CallOnce(true); });
    callback->On("onInitialRepeat", [answer] { answer->CallOnce(true); });
    callback->On("onInitialFailed", [answer] { answer->CallOnce(false); });
    if (!Guard([&] { Call("initAudioModule", appId, userSig, acrConfig, scoreConfig, callback); }))
        _entering.CallOnce(-1);
}

void TRTCBridge::OnAudioModule(bool ready, const string& roomId) {
    if (!ready) return _entering.CallOnce(-1);
    // Entering the same room again must not make it its own former room, or its reports would be
    // taken for stale. From "room" to "next", the former becomes "room".
    if (roomId != _roomId) _formerRoomId = std::exchange(_roomId, roomId);
    if (!Guard([&] { Call("connect", roomId, /*isAnchor*/ true); })) _entering.CallOnce(-1);
}

void TRTCBridge::ExitTRTC(Done done) {
    if (!_plugin) return;
    _leaving = std::move(done);
    // Kept apart from `_roomId`, which the next enter may change before this leave has ended.
    _leavingRoomId = _roomId;
    if (!Guard([&] { Call("disconnect"); })) _leaving.CallOnce(-1);
}

// A callback may ask for the next room, and the host answer inside that call: such reports wait for their turn.
void TRTCBridge::OnStatusReport(const string& roomId, int status) {
    _reports.emplace_back(roomId, status);
    // The front stays queued while it is handled, so a second entry means that an outer call is
    // looping and will reach this one.
    if (_reports.size() > 1) return;
    for (; !_reports.empty(); _reports.pop_front()) {
        auto [room, next] = _reports.front();
        // The former room's farewell, late or said twice, says nothing about this one; it only ends its own leave.
        bool isStale = !room.empty() && room == _formerRoomId;
        // Checked for each report, as a callback may dispose the bridge. Without Guard an error
        // would leave the queue filled and block every later report.
        if (_plugin && !isStale) Guard([&] { OnStatus(next); });
        if (isStale && room == _leavingRoomId && next == TRTCStatus::Disconnected) Guard([&] { _leaving.CallOnce(0); });
    }
}

// Each ending has its own Guard, so an error in the enter's callback stops neither the leave nor
// the status slot. Connecting ends neither of them.
void TRTCBridge::OnStatus(int status) {
    _status = status;
    if (status == TRTCStatus::Connected) Guard([&] { _entering.CallOnce(0); });
    if (status == TRTCStatus::Disconnected) {
        Guard([&] { _entering.CallOnce(-1); });
        Guard([&] { _leaving.CallOnce(0); });
    }
    TrtcStatusChanged(status);
}

bool TRTCBridge::SendCustomCmdMsg(int cmdId, const string& data) {
    return _plugin && _plugin.Call<bool>("sendCustomCmdMsg", cmdId, data);
}

void TRTCBridge::SetOpen(bool isOpen, int underage, std::function<void(bool)> done) {
    auto callback = HostProxy::Create(CallbackInterface);
    callback->On("onEnableMicrophone", WhileOpen(Once(std::move(done))));
    Call("enableMicrophone", isOpen, underage, callback);
}

void TRTCBridge::StartPlayAudio(const string& url, int aid, int loopCount, int volume, bool publish, bool smooth,
                                int startTime, int endTime, Done done) {
    if (url.empty()) return Refuse("StartPlayAudio url is null or empty!", done);
    auto callback = HostProxy::Create(CallbackInterface);
    // The first argument is ignored, since this callback belongs to one playing.
    callback->On("onAudioComplete", [finish = WhileOpen(Once(std::move(done)))](int, int code) { finish(code); });
    Call("playAudio", aid, url, loopCount, volume, publish, int64_t(startTime), int64_t(endTime), smooth, callback);
}

void TRTCBridge::PreloadAudios(const string& urlsJson) {
    if (urlsJson.empty()) return Refuse("PreloadAudios urlsJson is null or empty!", nullptr);
    Call("preloadAudio", urlsJson);
}

void TRTCBridge::StartAcrRecognition(const SingingTurn& turn, const string& targetWorkSinger,
                                     int64_t pkSingRecognizeInterval, bool acrResultSwitch, OnRecognised onRecognised) {
    if (!_plugin) return;
    _recognitions.push_back({turn, std::move(onRecognised)});
    if (_recognitions.size() > KeptRecognitions) _recognitions.pop_front();
    Call("startAcrRecognition", turn.roomId, turn.playId, turn.pipelineId, turn.singerTurn, targetWorkSinger,
         pkSingRecognizeInterval, acrResultSwitch);
}

void TRTCBridge::OnRealtimeDetect(const SingingTurn& turn, int64_t costTimeMillis, const string& humming) {
    auto found = std::ranges::find(_recognitions, turn, &Recognition::turn);
    if (found == _recognitions.end()) return;
    // A copy, for the callback may start the next turn.
    if (auto callback = found->callback) callback(costTimeMillis, humming);
}

void TRTCBridge::StopAcrRecognition(std::function<void(const SingerWorks&)> done) {
    if (!_plugin) return;
    _recognitionStopping = std::move(done);
    Call("stopAcrRecognition");
}

void TRTCBridge::StartMidiRecognition(int snippetId, bool acrScoreSwitch, const string& midi, OnScored onScored) {
    if (!_plugin) return;
    // Starting a snippet again replaces its callback and gives it two scores anew.
    _scorings[snippetId] = {std::move(onScored), ScoresPerSnippet};
    Call("startMidiRecognition", snippetId, midi, acrScoreSwitch);
}

void TRTCBridge::OnMidiScoreStopped(int snippetId, const string& audioFile, int score, const string& humming) {
    auto found = _scorings.find(snippetId);
    if (found == _scorings.end()) return;
    // Copied and counted before the call, since erasing destroys the stored callback and the
    // callback may start the same snippet again. Uses go from 2 to 1 to 0, so a third score finds
    // no entry.
    auto callback = found->second.callback;
    if (--found->second.remainingUses == 0) _scorings.erase(found);
    if (callback) callback(snippetId, audioFile, score, humming);
}

} // namespace Kesto::Kit::TRTCBridge
