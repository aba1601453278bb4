#include "kits/downloads/DownloadCollectionService.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "kits/downloads/ResourceDownloadProvider.h"

namespace Orbel::Kit::DownloadCollection {

Task<Held<CollectionData>> DownloadCollectionService::DownloadSequence(Downloads downloads,
                                                                       ProgressCallback progressEvent,
                                                                       CancellationToken token, int retry) {
    return Download(std::move(downloads), true, std::move(progressEvent), token, retry);
}

Task<Held<CollectionData>> DownloadCollectionService::DownloadParallel(Downloads downloads,
                                                                       ProgressCallback progressEvent,
                                                                       CancellationToken token, int retry) {
    return Download(std::move(downloads), false, std::move(progressEvent), token, retry);
}

void DownloadCollectionService::OnDestroy() {
    for (auto& collection : std::exchange(_collections, {})) collection->Clear();
    _provider = nullptr;
}

Task<Held<CollectionData>> DownloadCollectionService::Download(Downloads downloads, bool isSequence,
                                                               ProgressCallback progressEvent, CancellationToken token,
                                                               int retry) {
    if (downloads.empty()) co_return nullptr;
    auto collection = std::make_shared<CollectionData>(downloads, isSequence);
    collection->ProgressEvent = std::move(progressEvent);
    // Without this, every try would leave a batch behind while the server is away.
    std::erase_if(_collections, [](auto& earlier) {
        return earlier->IsClear() || (earlier.use_count() == 1 && earlier->GetSuccessCount() == 0);
    });
    _collections.push_back(collection);

    auto clearing = token.Register([collection] { collection->Clear(); });
    try {
        co_await DownloadFiles(collection, retry);
    } catch (const CancelledError&) {
        collection->Clear();
        throw;
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return collection;
}

Task<> DownloadCollectionService::DownloadFiles(Held<CollectionData> collection, int retry) {
    std::vector<AnyTask> started;
    for (int i = 0; i < collection->GetTotalCount(); i++) {
        auto download = collection->DownloadList()[i];
        auto provider = _provider ? _provider : std::make_shared<ResourceDownloadProvider>();
        started.push_back(collection->DownloadOne(download, *provider, retry));
        if (!collection->IsSequence()) continue;
        co_await Wait::All(std::exchange(started, {}));
        if (!download->IsSuccess()) break;
    }
    co_await Wait::All(started);
}

} // namespace Orbel::Kit::DownloadCollection
