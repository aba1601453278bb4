#pragma once
#include "kits/data/IDownloadCollectionProvider.h"

namespace Orbel::Kit::DownloadCollection {

// The default way of fetching a batch's files: the resource manager and its cache. It names no save path.
class ResourceDownloadProvider : public IDownloadCollectionProvider {
public:
    Held<IDownloadCollectionHandle> Download(ResourceType type, const std::string& url, std::string& savePath,
                                             int retry) override;
};

} // namespace Orbel::Kit::DownloadCollection
