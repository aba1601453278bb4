#pragma once
#include "GameLauncher/Common/MessageBox/MessageBoxData.h"
#include "framework/mvs/BaseCommandAsync.h"

// The boxes that every game has. They stand on the global view and ignore the back key.
namespace GameLauncher {

// The match cannot go on. Its one button presses itself after five seconds.
class OpenGameExceptionCommand : public BaseCommandResultAsync<EMessageBoxClickType> {
    Task<EMessageBoxClickType> ExecuteCore() override;
};

// The connection is lost. The caller cancels the command's token when it is back.
class OpenReconnectCommand : public BaseCommandResultAsync<EMessageBoxClickType, bool> {
public:
    Task<EMessageBoxClickType> Execute(bool isShowBtn = false) { return BaseCommandResultAsync::Execute(isShowBtn); }

private:
    Task<EMessageBoxClickType> ExecuteCore(bool isShowBtn) override;
};

// The connection has not come back. The ordinary questions that wait behind this box go with it.
class OpenReconnectTimeoutCommand : public BaseCommandResultAsync<EMessageBoxClickType> {
    Task<EMessageBoxClickType> ExecuteCore() override;
};

// ClickBtn1 is to leave the game, ClickBtn2 to try again.
class OpenRequestFailCommand : public BaseCommandResultAsync<EMessageBoxClickType> {
    Task<EMessageBoxClickType> ExecuteCore() override;
};

} // namespace GameLauncher
