#pragma once
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/net/DownloadFileHandle.h"

namespace Kesto::Kit::Net {

// Has the host app download a batch's files, below one folder, as requests of the launcher's scheduler.
class DownloadFileProvider : public Orbel::Kit::DownloadCollection::IDownloadCollectionProvider {
public:
    // The token counts only while the bridge has no context. Without a bridge or a folder, every download fails.
    DownloadFileProvider(CancellationToken contextToken, Held<AppBridge::AppBridgeService> bridge, std::string folder);

    // The host is asked `retry` times more after a failure, and a lost answer is one. Closing the game disposes the
    // handle instead of ending it.
    Held<IDownloadCollectionHandle> Download(ResourceType type, const std::string& url, std::string& savePath,
                                             int retry) override;
    // What a killed run has downloaded into the folder would stay for good. It goes, but for that file.
    void DeleteLeftovers(const std::string& keptPath = {}) const;

private:
    bool CheckError() const;
    // "folder/h50999605/song.mp3", whatever the URL's host and query; empty when the URL names no file.
    std::string GetSavePath(const std::string& url) const;

    CancellationToken _contextToken;
    Held<AppBridge::AppBridgeService> _bridge;
    std::string _folder;
};

} // namespace Kesto::Kit::Net
