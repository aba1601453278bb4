#pragma once
#include "GameLauncher/Service/TRTCService.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

// The voice room and the microphone, through the TRTCService of the command's own context. Those that wait resume in
// the frame after the answer, when the service's status is up to date.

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
class GetTRTCStatusCommand : public BaseCommandResult<int> {
    int ExecuteCore() override;
};

// The handler gets each TRTCStatus for as long as the subscription lasts.
class AddTRTCStatusChangedEvent : public BaseCommandResult<Subscription, std::function<void(int)>> {
    Subscription ExecuteCore(std::function<void(int status)> handler) override;
};

// Whether the host has switched the microphone; false too when it is cancelled before the answer.
class SetTRTCOpenCommand : public BaseCommandResultAsync<bool, bool, int> {
    Task<bool> ExecuteCore(bool isOpen, int underage) override;
};

// Whether the room hears the microphone.
class StartLocalAudioCommand : public BaseCommand<> {
    void ExecuteCore() override;
};
class StopLocalAudioCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

} // namespace GameLauncher
