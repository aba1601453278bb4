/*
 * Registers a handler for each method the game calls on the voice class, and plays the host's side
 * of a voice room. Each change of the room's status goes through Report, which updates the fields
 * first and then tells the listener. The game has to initialise the module before it connects;
 * Connect then passes through Connecting to Connected or back to Off. Sounds that the game plays
 * go to audio, while the volume and muting of the other users go to others.
 */
#include "standins/host/VoicePlugin.h"
#include "standins/host/GameObject.h"
#include "standins/host/HostApp.h"

namespace StandIns {
namespace {

using std::string;

constexpr double SmoothSeconds = 0.3;

using VoiceListener = GameObject<"IAppToOstrelTrtcListener">;

} // namespace

// The member listening is declared before _host and so is built first; it must take the parameter,
// as _host is not yet bound.
VoicePlugin::VoicePlugin(HostApp& host) : listening(host, host.registry.Objects(ClassName)), _host(host) {
    auto& methods = host.registry.Objects(ClassName);
    methods.Add("initialize", [this](VoiceListener listener) { _listener = listener.proxy; });
    methods.Add("release", this, &VoicePlugin::Release);
    AddRoom(methods);
    AddAudio(methods);
}

void VoicePlugin::AddRoom(HostMethods& methods) {
    methods.Add("initAudioModule", this, &VoicePlugin::InitialiseModule);
    methods.Add("connect", this, &VoicePlugin::Connect);
    methods.Add("disconnect", [this] { Report("disconnect", Status::Off); });
    methods.Add("enableMicrophone", this, &VoicePlugin::EnableMicrophone);
    methods.Add("startAudioPush", [this] { _publishing = true; });
    methods.Add("stopAudioPush", [this] { _publishing = false; });
    methods.Add("setRemoteAudioVolume", [this](int userId, int volume) {
        _remoteVolumes[userId] = volume;
        others.SetVolume(userId, volume);
    });
    methods.Add("sendCustomCmdMsg", [this](int commandId, string data) {
        // While still Connecting the command is dropped as well, and the game gets false.
        if (_status != Status::Connected) return false;
        sent(commandId, data);
        return true;
    });
}

void VoicePlugin::AddAudio(HostMethods& methods) {
    methods.Add("playAudio", this, &VoicePlugin::Play);
    methods.Add("stopAudio", &audio, &VoiceAudio::Stop);
    methods.Add("pauseAudio", [this](int id) { audio.SetPaused(id, true); });
    methods.Add("resumeAudio", [this](int id) { audio.SetPaused(id, false); });
    methods.Add("setAudioVolume", &audio, &VoiceAudio::SetVolume);
    methods.Add("preloadAudio", [this](string urls) {
        for (auto& url : ReadJson<std::vector<string>>(urls)) audio.Preload(url);
    });
    methods.Add("clearPreloadAudioCache", &audio, &VoiceAudio::ClearCache);
}

int VoicePlugin::RemoteVolume(int userId) const {
    return _remoteVolumes.contains(userId) ? _remoteVolumes.at(userId) : 100;
}

void VoicePlugin::Tell(string method, HostValues arguments, std::string_view call) {
    _host.answers.Answer(call, _listener, std::move(method), std::move(arguments));
}

void VoicePlugin::OnNetworkChanged(bool online) {
    // A room that is Off stays Off, so the network's return never joins one by itself.
    if (_status != Status::Off) Report("", online ? Status::Connected : Status::Connecting);
}

void VoicePlugin::OnFocusChanged(bool focused) {
    audio.SetMuted(!focused);
    others.SetMuted(!focused);
}

void VoicePlugin::InitialiseModule(int, string userSig, string, string, Callback callback) {
    bool refused = refusesInitialisation || userSig.empty();
    // A refusal goes before a repeat: an empty userSig fails even when the module is already
    // initialised, and leaves it so.
    auto answer = refused ? "onInitialFailed" : _initialised ? "onInitialRepeat" : "onInitialSucceed";
    _initialised |= !refused;
    _host.answers.Answer("initAudioModule", callback.proxy, answer);
}

void VoicePlugin::Connect(string roomId, bool) {
    if (!_initialised) throw Error("The audio module is not initialised");
    _roomId = std::move(roomId);
    // Only the outcome may be late, lest this come after it.
    Report("", Status::Connecting);
    // A listener that is called at once may have left again.
    if (_status != Status::Connecting) return;
    Report("connect", _host.Online().Value() && !refusesToConnect ? Status::Connected : Status::Off);
}

void VoicePlugin::Report(std::string_view call, Status status) {
    // Copied before the room is cleared, so that the listener still learns which room was left.
    auto roomId = _roomId;
    _status = status;
    if (status == Status::Off) {
        _roomId.clear();
        _publishing = false;
        others.StopAll();
    }
    Tell("onRtcConnectStatusChanged", {roomId, int(status)}, call);
}

void VoicePlugin::EnableMicrophone(bool enabled, int, Callback callback) {
    _microphoneOn = enabled && _host.common.allowsMicrophone;
    // The answer is whether the wish was met: switching on without permission gives false,
    // switching off gives true.
    _host.answers.Answer("enableMicrophone", callback.proxy, "onEnableMicrophone", {_microphoneOn == enabled});
}

void VoicePlugin::Play(int id, string source, int loops, int volume, bool, int64_t startMs, int64_t endMs, bool smooth,
                       Callback callback) {
    double fade = smooth ? SmoothSeconds : 0;
    // Milliseconds become seconds, so a start of 1500 is 1.5. A negative start or loop count
    // becomes 0, while the end is passed on as it is.
    Playback playback{std::max<int64_t>(startMs, 0) / 1000.0, endMs / 1000.0, std::max(loops, 0), fade, fade};
    // Both lambdas hold their own copy of the callback, for they run after Play has returned.
    auto onStart = [this, id, callback] { _host.answers.Answer("", callback.proxy, "onAudioStarted", {id}); };
    auto onEnd = [this, id, callback](int code) {
        _host.answers.Answer("playAudio", callback.proxy, "onAudioComplete", {id, code});
    };
    audio.Play(id, source, playback, volume, onStart, onEnd);
}

void VoicePlugin::Release() {
    // The listener goes first, so the Off that Drop reports is no longer addressed to it.
    _listener.reset();
    Drop();
    _microphoneOn = false;
    _remoteVolumes.clear();
    listening.Abandon();
    audio.StopAll();
    audio.ClearCache();
    others.ClearCache();
}

} // namespace StandIns
