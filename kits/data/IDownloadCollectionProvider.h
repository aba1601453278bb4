#pragma once
#include "foundation/Resource/ResourceInfo.h"
#include "kits/data/IDownloadCollectionHandle.h"

namespace Orbel::Kit::DownloadCollection {

// A way of fetching the files of a batch.
class IDownloadCollectionProvider {
public:
    virtual ~IDownloadCollectionProvider() = default;

    // Fills an empty `savePath` with the file that it chooses. The handle may have ended already.
    virtual Held<IDownloadCollectionHandle> Download(ResourceType type, const std::string& url, std::string& savePath,
                                                     int retry) = 0;
};

} // namespace Orbel::Kit::DownloadCollection
