#pragma once
#include "GameLauncher/Command/RequestCommand.h"

namespace Zorvik {

// Tells the server whether the own microphone is open.
class SwitchVoiceCommand : public RequestCommand<void, bool> {
public:
    SwitchVoiceCommand() : RequestCommand(Manners::Changes.Logged()) {}

private:
    Task<CommonResult<>> Request(bool isOpen) override;
};

} // namespace Zorvik
