#pragma once
#include "GameLauncher/Model/OptionModel.h"
#include "framework/mvs/BaseCommand.h"

// Commands for the OptionModel of their own context. Without one they log an error, and every switch is on.

namespace GameLauncher {

class GetOptionCommand : public BaseCommandResult<bool, OptionType> {
    bool ExecuteCore(OptionType type) override;
};

class SetOptionCommand : public BaseCommand<OptionType, bool> {
    void ExecuteCore(OptionType type, bool isOn) override;
};

class SubscribeOptionCommand : public BaseCommandResult<Subscription, OptionType, std::function<void(bool)>> {
    Subscription ExecuteCore(OptionType type, std::function<void(bool)> listener) override;
};

} // namespace GameLauncher
