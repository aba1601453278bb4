#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Service/TRTCService.h"

// The others in the voice room.

namespace GameLauncher {

class AddTRTCUserSpeakingStatusChangedEvent : public ServiceEvent<&TRTCService::OnUserSpeakingStatusChangedEvent> {};
class AddTRTCRemoteUserEnterRoomEvent : public ServiceEvent<&TRTCService::OnRemoteUserEnterRoomEvent> {};
class AddTRTCRemoteUserLeaveRoomEvent : public ServiceEvent<&TRTCService::OnRemoteUserLeaveRoomEvent> {};
class AddOrRemoveReceivedCustomMsgCommand : public ServiceEvent<&TRTCService::OnReceivedCustomCmdMsgEvent> {};

// Whether the host has sent it.
class SendTRTCCustomMsgCommand : public ServiceCall<&TRTCService::SendCustomCmdMsg> {};
// At once, 0 to 100.
class SetTRTCRemoteAudioVolumeCommand : public ServiceCall<&TRTCService::SetRemoteAudioVolume> {};

} // namespace GameLauncher
