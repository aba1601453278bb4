#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"

namespace GameLauncher {

// Turns simplified Chinese into traditional while the language is a traditional one. Empty when the host cannot.
class ConvertTextS2TCommand : public BaseCommandResult<std::string, const std::string&> {
    std::string ExecuteCore(const std::string& text) override;
};

} // namespace GameLauncher
