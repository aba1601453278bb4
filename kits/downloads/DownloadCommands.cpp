#include "kits/downloads/DownloadCommands.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"
#include "kits/downloads/DownloadCollectionService.h"

namespace Orbel::Kit::DownloadCollection {
namespace {

Held<DownloadCollectionService> FindService(const MVS::BaseContext& context, LogTag command) {
    auto service = context.GetService<DownloadCollectionService>();
    if (!service) Log::Error(command, "Context:", context.Name(), "get DownloadCollectionService failed!");
    return service;
}

} // namespace

Task<Held<CollectionData>> DownloadSequenceCommand::ExecuteCore(Downloads downloads, ProgressCallback progressEvent) {
    auto service = FindService(*Context(), this);
    if (!service) co_return nullptr;
    co_return co_await service->DownloadSequence(std::move(downloads), std::move(progressEvent), Token());
}

Task<Held<CollectionData>> DownloadParallelCommand::ExecuteCore(Downloads downloads, ProgressCallback progressEvent) {
    auto service = FindService(*Context(), this);
    if (!service) co_return nullptr;
    co_return co_await service->DownloadParallel(std::move(downloads), std::move(progressEvent), Token());
}

} // namespace Orbel::Kit::DownloadCollection
