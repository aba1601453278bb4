#include "GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "foundation/Log.h"

namespace GameLauncher {

Task<CommonResult<bool>> ShowDialogCommand::ExecuteCore(std::string message, bool cancelable, std::string sureText,
                                                        std::string cancelText) {
    try {
        co_return Success(co_await AppBridge::ShowDialog(message, cancelable, sureText, cancelText));
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return Failure(-1, error.what());
    }
}

Task<> AppErrorShowDialogCommand::ExecuteCore(std::string msg, std::string confirmText) {
    auto token = Token();
    // An answer that comes after the game's close must not close the next one.
    auto gameToken = Launcher::GameContext() ? Launcher::GameContext()->Token() : CancellationToken();
    // A dialog whose callback the host has dropped ends as cancelled.
    co_await Quiet(Launcher::Command<ShowDialogCommand>()->Execute(msg, false, confirmText, ""));
    if (!token.IsCancelled() && !gameToken.IsCancelled()) Launcher::Command<CloseGameCommand>()->Execute();
}

} // namespace GameLauncher
