#include "GameLauncher/Command/CommonBridgeCommand/PracticeCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/HostBridge.h"
#include "foundation/Log.h"

namespace GameLauncher {

Task<bool> IsJoinedPracticeCommand::ExecuteCore(int snippetId) {
    return OrDefaultAsync(false, [=] { return HostBridge()->IsJoinedPractice(snippetId); });
}

Task<JoinPracticeResult> JoinPracticeCommand::ExecuteCore(int snippetId, std::string) {
    try {
        co_return co_await HostBridge()->JoinPractice(snippetId);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return JoinPracticeResult{false, -1, error.what()};
    }
}

} // namespace GameLauncher
