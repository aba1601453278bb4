#pragma once
#include "GameLauncher/Common/OrDefault.h"
#include "framework/mvs/BaseCommand.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace GameLauncher {

// Asks the host whether its own resource update lets the game go on. An error is logged and counts as no.
class CheckResVersionCommand : public BaseCommandResult<bool, std::string, std::string, bool> {
    bool ExecuteCore(std::string commonResUrl, std::string gameResUrl, bool isOpenLoading) override {
        return OrDefault(false,
                         [&] { return AppBridgeService::CheckResVersion(commonResUrl, gameResUrl, isOpenLoading); });
    }
};

} // namespace GameLauncher
