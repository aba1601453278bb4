#pragma once
#include "framework/mvs/BaseCommandAsync.h"
#include "kits/downloads/CollectionData.h"

// The service's two operations as commands. They give nothing, and log it, in a context without the service.
namespace Orbel::Kit::DownloadCollection {

using DownloadCommand = MVS::BaseCommandResultAsync<Held<CollectionData>, Downloads, ProgressCallback>;

class DownloadSequenceCommand : public DownloadCommand {
    Task<Held<CollectionData>> ExecuteCore(Downloads downloads, ProgressCallback progressEvent) override;
};

class DownloadParallelCommand : public DownloadCommand {
    Task<Held<CollectionData>> ExecuteCore(Downloads downloads, ProgressCallback progressEvent) override;
};

} // namespace Orbel::Kit::DownloadCollection
