/*
 * Fetches files and pictures by way of the host. The commands differ in when they ask and in what
 * a failure becomes: a download's failure stays in its task, while an emote's turns into an empty
 * resource.
 */
#include "GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "engine/io/Paths.h"
#include "foundation/Log.h"
#include "kit/scheduler/AndroidRequestSchedulerService.h"

namespace GameLauncher {

using namespace Kesto::Kit::AndroidRequestScheduler;

Task<bool> DownloadFileCommand::ExecuteCore(std::string url, std::string savePath) {
    return AppBridge::DownloadFile(url, savePath);
}

Task<std::string> LoadImageFromUrlCommand::ExecuteCore(std::string url) {
    // The request carries the question as a function, which the scheduler can call later; the
    // address is copied into it for that reason.
    AndroidRequest<std::string> request{url, [url] { return AppBridge::LoadImageFromUrl(url); }};
    return Launcher::Service<AndroidRequestSchedulerService>()->ScheduleRequest(std::move(request), Token());
}

Task<EmotionResource> GetEmotionResourceCommand::ExecuteCore(int emojiId, std::string resultFileName) {
    // Another player's message names the file, and the host looks for it in the emote's folder.
    if (!resultFileName.empty() && !Paths::StaysInside(resultFileName)) {
        Log::Warning(this, "An emote's result lies outside its folder:", resultFileName);
        // The caller gets what a failed host call would give, without a wait.
        return CompletedTask(EmotionResource());
    }
    return OrDefaultAsync(EmotionResource(), [=] { return AppBridge::GetEmotionResource(emojiId, resultFileName); });
}

} // namespace GameLauncher
