#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Service/TRTCService.h"

// The voice room and the microphone. Those that wait resume in the frame after the answer, when the service's status is
// up to date.

namespace GameLauncher {

// 0 in the room, else -1 or the host's code.
class EnterTRTCCommand : public BaseCommandResultAsync<int, EnterRoomParams> {
    Task<int> ExecuteCore(EnterRoomParams room) override;
};

// Ends normally whatever happens, also when it is cancelled.
class ExitTRTCCommand : public BaseCommandAsync<> {
    Task<> ExecuteCore() override;
};

// A TRTCStatus.
class GetTRTCStatusCommand : public ServiceCall<&TRTCService::GetStatus> {};
class AddTRTCStatusChangedEvent : public ServiceEvent<&TRTCService::OnTRTCStatusChangedEvent> {};

// Whether the host has switched the microphone; false too when it is cancelled before the answer. Microphone does not
// learn of it: games use that instead.
class SetTRTCOpenCommand : public BaseCommandResultAsync<bool, bool, int> {
    Task<bool> ExecuteCore(bool isOpen, int underage) override;
};

// Whether the room hears the microphone.
class StartLocalAudioCommand : public ServiceCall<&TRTCService::StartLocalAudio> {};
class StopLocalAudioCommand : public ServiceCall<&TRTCService::StopLocalAudio> {};

} // namespace GameLauncher
