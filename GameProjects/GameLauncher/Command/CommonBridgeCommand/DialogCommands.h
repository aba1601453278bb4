#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "kit/bridge/app/AppBridge.h"

// The host app's own toast, spinner and dialog. A failure is logged.

namespace GameLauncher {

class ShowToastCommand : public ServiceCall<&AppBridge::ShowToast> {};
class ShowLoadingCommand : public ServiceCall<&AppBridge::ShowLoading> {};

// Succeeds with whether the user has confirmed.
class ShowDialogCommand
    : public BaseCommandResultAsync<CommonResult<bool>, std::string, bool, std::string, std::string> {
    Task<CommonResult<bool>> ExecuteCore(std::string message, bool cancelable, std::string sureText,
                                         std::string cancelText) override;
};

// Tells the user of a fatal error and then leaves the game, also when the dialog cannot be shown.
class AppErrorShowDialogCommand : public BaseCommandAsync<std::string, std::string> {
    Task<> ExecuteCore(std::string msg, std::string confirmText) override;
};

} // namespace GameLauncher
