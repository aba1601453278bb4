/*
 * Reports what the others in the voice room do, sends them messages and sets their volume. The
 * subscribing commands go through Listen and return a Subscription, which decides how long the
 * handler is called.
 */
#include "GameLauncher/Command/TRTCCommand/User/RoomUserCommands.h"
#include "GameLauncher/Command/TRTCCommand/VoiceRoom.h"

namespace GameLauncher {

Subscription AddTRTCUserSpeakingStatusChangedEvent::ExecuteCore(SpeakingHandler handler) {
    return Listen(this, &TRTCService::OnUserSpeakingStatusChangedEvent, handler);
}

Subscription AddTRTCRemoteUserEnterRoomEvent::ExecuteCore(UserEnterHandler handler) {
    return Listen(this, &TRTCService::OnRemoteUserEnterRoomEvent, handler);
}

Subscription AddTRTCRemoteUserLeaveRoomEvent::ExecuteCore(UserLeaveHandler handler) {
    return Listen(this, &TRTCService::OnRemoteUserLeaveRoomEvent, handler);
}

// Only adds a handler; to remove it, the caller ends the returned Subscription.
Subscription AddOrRemoveReceivedCustomMsgCommand::ExecuteCore(CustomMsgHandler handler) {
    return Listen(this, &TRTCService::OnReceivedCustomCmdMsgEvent, handler);
}

bool SendTRTCCustomMsgCommand::ExecuteCore(int cmdId, const std::string& data) {
    // False also when the service is missing or throws, so the caller needs no handling of its
    // own.
    return WithVoiceRoom(this, [&](auto& voice) { return voice.SendCustomCmdMsg(cmdId, data); });
}

void SetTRTCRemoteAudioVolumeCommand::ExecuteCore(int userId, int volume) {
    WithVoiceRoom(this, [&](auto& voice) { voice.SetRemoteAudioVolume(userId, volume); });
}

} // namespace GameLauncher
