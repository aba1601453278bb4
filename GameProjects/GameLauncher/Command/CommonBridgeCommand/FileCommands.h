#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "kit/bridge/app/AppBridge.h"

// Files that the host app keeps or fetches for us.

namespace GameLauncher {

// Empty after a failure, which is logged.
class GetCacheDirCommand : public ServiceCall<&AppBridge::GetCacheDir> {};

// True when the host reports success; the task fails when the host cannot be asked.
class DownloadFileCommand : public BaseCommandResultAsync<bool, std::string, std::string> {
    Task<bool> ExecuteCore(std::string url, std::string savePath) override;
};

// Gives the bytes of the image's file, or fails. The host is asked once the game's page is there.
class LoadImageFromUrlCommand : public BaseCommandResultAsync<std::string, std::string> {
    Task<std::string> ExecuteCore(std::string url) override;
};

// Gives an emote's picture and result, empty after a failure, which is logged. The result's name may come from anybody:
// one that leads out of the emote's folder fails.
class GetEmotionResourceCommand : public BaseCommandResultAsync<EmotionResource, int, std::string> {
    Task<EmotionResource> ExecuteCore(int emojiId, std::string resultFileName) override;
};

} // namespace GameLauncher
