/*
 * Asks the host to join and turns a throw into a result with the error's text, so that the caller
 * has just one kind of answer to handle.
 */
#include "GameLauncher/Command/CommonBridgeCommand/PracticeCommands.h"
#include "foundation/Log.h"

namespace GameLauncher {

Task<JoinPracticeResult> JoinPracticeCommand::ExecuteCore(int snippetId, std::string) {
    try {
        co_return co_await AppBridge::JoinPractice(snippetId);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return JoinPracticeResult{false, -1, error.what()};
    }
}

} // namespace GameLauncher
