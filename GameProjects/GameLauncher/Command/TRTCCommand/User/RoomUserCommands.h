#pragma once
#include "GameLauncher/Service/TRTCService.h"
#include "framework/mvs/BaseCommand.h"

// The others in the voice room, through the TRTCService of the command's own context. A handler is called for as long
// as the subscription that its command gives.

namespace GameLauncher {

using SpeakingHandler = std::function<void(int userId, bool isVad, bool hasVolume)>;
using UserEnterHandler = std::function<void(const std::string& roomId, int userId)>;
using UserLeaveHandler = std::function<void(const std::string& roomId, int userId, EUserExitReason reason)>;
using CustomMsgHandler = std::function<void(int cmdId, int64_t seq, const std::string& data)>;

class AddTRTCUserSpeakingStatusChangedEvent : public BaseCommandResult<Subscription, SpeakingHandler> {
    Subscription ExecuteCore(SpeakingHandler handler) override;
};

class AddTRTCRemoteUserEnterRoomEvent : public BaseCommandResult<Subscription, UserEnterHandler> {
    Subscription ExecuteCore(UserEnterHandler handler) override;
};

class AddTRTCRemoteUserLeaveRoomEvent : public BaseCommandResult<Subscription, UserLeaveHandler> {
    Subscription ExecuteCore(UserLeaveHandler handler) override;
};

class AddOrRemoveReceivedCustomMsgCommand : public BaseCommandResult<Subscription, CustomMsgHandler> {
    Subscription ExecuteCore(CustomMsgHandler handler) override;
};

// Whether the host has sent it.
class SendTRTCCustomMsgCommand : public BaseCommandResult<bool, int, const std::string&> {
    bool ExecuteCore(int cmdId, const std::string& data) override;
};

// At once, 0 to 100.
class SetTRTCRemoteAudioVolumeCommand : public BaseCommand<int, int> {
    void ExecuteCore(int userId, int volume) override;
};

} // namespace GameLauncher
