#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "kit/bridge/im/TIMBridge.h"

// Joining and leaving a group through the TIMService of the command's own context; without one the code is -1.

namespace GameLauncher {

using Kesto::Kit::TIM::IMResult;

class JoinIMGroupCommand : public BaseCommandResultAsync<IMResult, std::string> {
    Task<IMResult> ExecuteCore(std::string groupId) override;
};

class QuitIMGroupCommand : public BaseCommandResultAsync<IMResult, std::string> {
    Task<IMResult> ExecuteCore(std::string groupId) override;
};

} // namespace GameLauncher
