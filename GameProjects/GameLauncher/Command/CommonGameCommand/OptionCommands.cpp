/*
 * Reads, sets and watches the switches in the OptionModel of the command's own context; an error
 * ends here and does not reach the caller.
 */
#include "GameLauncher/Command/CommonGameCommand/OptionCommands.h"
#include "GameLauncher/Common/OrDefault.h"

namespace GameLauncher {

bool GetOptionCommand::ExecuteCore(OptionType type) {
    return OrDefault(true, [&] { return Context()->GetModel<OptionModel>()->GetIsOnByType(type); });
}

void SetOptionCommand::ExecuteCore(OptionType type, bool isOn) {
    Guard([&] { Context()->GetModel<OptionModel>()->SetIsOnByType(type, isOn); });
}

Subscription SubscribeOptionCommand::ExecuteCore(OptionType type, std::function<void(bool)> listener) {
    // After a failure the caller gets an empty subscription, which it can keep and drop as usual,
    // but the listener is not called.
    return OrDefault(Subscription(), [&] { return Context()->GetModel<OptionModel>()->SubscribeIsOn(type, listener); });
}

} // namespace GameLauncher
