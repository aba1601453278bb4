#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"

namespace Zorvik {

// Tells the server whether the own microphone is open, for a player who has asked for it.
class SwitchVoiceCommand : public RequestCommand<void, bool> {
public:
    SwitchVoiceCommand() : RequestCommand(Manners::Changes.Logged()) {}

private:
    Task<CommonResult<>> Request(bool isOpen) override;
};

// Unseen; Microphone repeats it, with what is true by then.
class TellVoiceCommand : public ServerCall<&FightApiService::SwitchVoice, Manners::Changes> {};

} // namespace Zorvik
