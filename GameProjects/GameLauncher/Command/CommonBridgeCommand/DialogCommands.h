#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"

// The host app's own toast, spinner and dialog. A failure is logged.

namespace GameLauncher {

class ShowToastCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& message) override;
};

class ShowLoadingCommand : public BaseCommand<bool> {
    void ExecuteCore(bool isShow) override;
};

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
