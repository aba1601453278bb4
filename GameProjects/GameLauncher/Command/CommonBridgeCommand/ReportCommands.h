#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"

// Statistics. A failure is logged.

namespace GameLauncher {

// To the host app; nothing for an empty text.
class ReportBusinessCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& jsonData) override;
};

// As a tracking event of the report sender.
class ReportCairnelCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& json) override;
};

} // namespace GameLauncher
