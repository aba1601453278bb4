#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "kit/bridge/app/AppBridge.h"

// The user's list of song snippets to practise, which the host app keeps. A failure is logged.

namespace GameLauncher {

class IsJoinedPracticeCommand : public ServiceCall<&AppBridge::IsJoinedPractice> {};

// The host has no use for the type. The error number is -1 when it cannot be asked.
class JoinPracticeCommand : public BaseCommandResultAsync<JoinPracticeResult, int, std::string> {
    Task<JoinPracticeResult> ExecuteCore(int snippetId, std::string type) override;
};

} // namespace GameLauncher
