#pragma once
#include "engine/core/Event.h"
#include "foundation/Resource/ResourceDownloader.h"

namespace AOT::Resource {

class ResourceManager;

ENUM(OperationStatus, Executing, Succeed, Failed)

// Brings one file into the cache, unless a good copy is there, and loads it as one type for all handles on it.
class BaseProvider : public Shared {
public:
    struct Request {
        ResourceInfo info;
        // How many downloads may be tried; one is in any case.
        int retryCount;
        // Downloads the file even if the cache has it.
        bool isSkipVerify;
    };

    explicit BaseProvider(Request request);

    const ResourceInfo& Info() const { return _request.info; }
    // The downloads that may still be tried.
    int RetryCount() const { return _request.retryCount; }
    bool CanRetry() const { return RetryCount() > 0; }
    bool IsSkipVerify() const { return _request.isSkipVerify; }
    OperationStatus Status() const { return _status; }
    bool IsCompleted() const { return _status != OperationStatus::Executing; }
    // 0.1 after the check, up to 0.9 during a download, 1 at the end.
    float Progress() const { return _progress; }

    // For each step of the progress of 0.05 or more.
    const Event<>& OnProgress() const { return _onProgress; }
    // Once, after it has succeeded or failed.
    const Event<>& Complete() const { return _complete; }
    // Once, when the manager lets it go.
    const Event<>& Disposed() const { return _disposed; }

    // The number of handles.
    int RefCount() const { return _refCount; }
    void Retain() { _refCount++; }
    void Release() { _refCount--; }

    // For the manager. An update does all that needs no waiting.
    void InternalUpdate(ResourceManager& manager);
    void SetComplete();
    void Dispose();

protected:
    // Called in every update, from when the file is there until it answers otherwise than Executing.
    virtual OperationStatus LoadResource() = 0;
    std::string FullPath() const { return FileManager::GetFullPath(Info()); }
    // Gives Failed, and logs "Load <kind> Failed At:" unless the file is fetched anew.
    OperationStatus LoadFailed(std::string_view kind, std::string_view reason) const;
    void SetProgress(float progress);

    OperationStatus _status = OperationStatus::Executing;

private:
    enum class LoadStep { Verify, Downloading, LoadResource };

    void FollowDownload(ResourceManager& manager);

    Request _request;
    LoadStep _step = LoadStep::Verify;
    // What lies in the cache may be a hotel's log-in page, which came as a good answer. So a copy that does not load is
    // replaced, once.
    bool _isCopy = !Info().Url.empty();
    std::shared_ptr<ResourceDownloader> _downloader;
    float _progress = 0;
    int _refCount = 0;
    Event<> _onProgress, _complete, _disposed;
};

} // namespace AOT::Resource
