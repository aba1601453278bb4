#pragma once
#include "engine/core/Event.h"
#include "standins/host/GameObject.h"
#include "standins/host/RoomSound.h"
#include "standins/host/VoiceAudio.h"
#include "standins/host/VoiceListening.h"

namespace StandIns {

// The host's voice room. The device has one, however many objects the game makes of the class.
class VoicePlugin {
public:
    static constexpr auto ClassName = "com.zv.libostrel.plugin.TrtcPluginEntry";
    enum class Status { Off, Connecting, Connected };

    explicit VoicePlugin(HostApp& host);

    // Empty unless it is in a room or connecting to one.
    const std::string& RoomId() const { return _roomId; }
    bool MicrophoneOn() const { return _microphoneOn; }
    bool Publishing() const { return _publishing; }
    // 100 until the game sets it.
    int RemoteVolume(int userId) const;

    // What the others in the room do. Reasons: 0 left, 1 timed out, 2 removed, 3 switched to the audience.
    void UserEnters(int userId) { Tell("onRemoteUserEnterRoom", {_roomId, userId}); }
    void UserLeaves(int userId, int reason = 0) { Tell("onRemoteUserLeaveRoom", {_roomId, userId, reason}); }
    void UserSpeaks(int userId, bool speaks) { Tell("onUserSpeakingStatusChanged", {userId, speaks, speaks}); }
    void UserSends(int commandId, std::string data) { Tell("onReceivedCustomCmdMsg", {commandId, ++_received, data}); }
    // The connection is lost for good.
    void Drop() { Report("", Status::Off); }
    // Calls any method of the listener: Tell("pauseBGM"). `call` names what this answers, for faults.
    void Tell(std::string method, HostValues arguments = {}, std::string_view call = {});
    // Without a network the room is being connected to again.
    void OnNetworkChanged(bool online);
    // In the background nothing of the room is heard.
    void OnFocusChanged(bool focused);

    bool refusesInitialisation = false, refusesToConnect = false;
    // With the command's id and its data: what the game has sent to the room.
    Event<int, const std::string&> sent;
    // What the game plays, and what the others do.
    VoiceAudio audio;
    RoomSound others{*this};
    VoiceListening listening;

private:
    using Callback = GameObject<"IOstrelToAppTrtcCallback">;

    void AddRoom(HostMethods& methods);
    void AddAudio(HostMethods& methods);
    void InitialiseModule(int appId, std::string userSig, std::string, std::string, Callback callback);
    void Connect(std::string roomId, bool);
    void Report(std::string_view call, Status status);
    void EnableMicrophone(bool enabled, int, Callback callback);
    void Play(int id, std::string source, int loops, int volume, bool, int64_t startMs, int64_t endMs, bool smooth,
              Callback callback);
    void Release();

    HostApp& _host;
    std::shared_ptr<HostProxy> _listener;
    Status _status = Status::Off;
    std::string _roomId;
    std::map<int, int> _remoteVolumes;
    bool _initialised = false, _microphoneOn = false, _publishing = false;
    int _received = 0;
};

} // namespace StandIns
