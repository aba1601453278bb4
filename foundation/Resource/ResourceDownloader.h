#pragma once
#include "engine/tasks/Cancellation.h"
#include "foundation/Resource/FileManager.h"

namespace AOT::Resource {

// One attempt to fetch a file into the cache. The download is checked beside its place, as ".temp", and only then
// moved there, so a bad one never replaces a good copy. Its users share it; it is aborted when the last lets go.
class ResourceDownloader : public Shared {
public:
    ResourceDownloader(ResourceInfo file, VerifyLevel level) : _file(std::move(file)), _level(level) {}
    ~ResourceDownloader() override { _lifetime.Cancel(); }

    // For the manager, when there is a free slot.
    void Start();

    const ResourceInfo& FileInfo() const { return _file; }
    bool IsStarted() const { return bool(_attempt); }
    bool IsCompleted() const { return _attempt.Finished(); }
    bool Succeeded() const { return _attempt.Succeeded() && _attempt.Result(); }
    float Progress() const { return IsCompleted() ? 1 : _progress; }
    // The bytes that a server has sent so far.
    int64_t DownloadedSize() const { return _downloadedSize; }

private:
    ResourceInfo _file;
    VerifyLevel _level;
    CancellationSource _lifetime;
    Task<bool> _attempt;
    float _progress = 0;
    int64_t _downloadedSize = 0;
};

} // namespace AOT::Resource
