#pragma once
#include "framework/mvs/ContextItem.h"
#include "kits/downloads/CollectionData.h"

namespace Orbel::Kit::DownloadCollection {

// Downloads batches of files. Those that nobody has cleared are cleared when the service ends.
class DownloadCollectionService : public MVS::BaseService {
public:
    // Without one, the resource manager fetches the files.
    void SetDownloadProvider(std::shared_ptr<IDownloadCollectionProvider> provider) { _provider = std::move(provider); }

    // A download's batch tells by IsAllSuccess how it went; an empty list gives no batch. Cancelling clears the
    // batch and cancels the task inside that call, but a token that is cancelled already gives an empty batch.

    // One after the other, up to the first that fails.
    Task<Held<CollectionData>> DownloadSequence(Downloads downloads, ProgressCallback progressEvent = {},
                                                CancellationToken token = {}, int retry = 2);
    // All at once, until each has ended.
    Task<Held<CollectionData>> DownloadParallel(Downloads downloads, ProgressCallback progressEvent = {},
                                                CancellationToken token = {}, int retry = 2);

protected:
    void OnDestroy() override;

private:
    Task<Held<CollectionData>> Download(Downloads downloads, bool isSequence, ProgressCallback progressEvent,
                                        CancellationToken token, int retry);
    Task<> DownloadFiles(Held<CollectionData> collection, int retry);

    std::vector<Held<CollectionData>> _collections;
    std::shared_ptr<IDownloadCollectionProvider> _provider;
};

} // namespace Orbel::Kit::DownloadCollection
