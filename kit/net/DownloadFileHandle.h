#pragma once
#include "engine/core/Slot.h"
#include "engine/tasks/TaskSource.h"
#include "kit/bridge/BridgeModule.h"
#include "kits/data/IDownloadCollectionProvider.h"

namespace Kesto::Kit::Net {

using Orbel::Kit::DownloadCollection::DownloadedFile;
using Orbel::Kit::DownloadCollection::IDownloadCollectionHandle;

// A file that the host app downloads for us. The host reports no progress.
class DownloadFileHandle : public IDownloadCollectionHandle {
public:
    DownloadFileHandle(ResourceType type, std::string url, std::string savePath)
        : _type(type), _url(std::move(url)), _savePath(std::move(savePath)) {}

    ResourceType Type() const { return _type; }
    const std::string& Url() const { return _url; }
    const std::string& SavePath() const { return _savePath; }
    bool IsDisposed() const { return _disposed; }

    const DownloadedFile& File() const override { return _file; }
    bool IsDone() const override { return _isDone; }
    void SetComplete(std::function<void(IDownloadCollectionHandle&)> callback) override;
    void SetOnProgress(std::function<void(int)>) override {}
    Task<Held<IDownloadCollectionHandle>> ToTask() override;
    // Nothing for a file that is missing, or is no picture or sound. It is decoded in the background.
    Task<DownloadedFile> GetFile() override;
    void Dispose() override;

    // For the provider: the download has ended, with the file or without.
    void Finish();

private:
    ResourceType _type;
    std::string _url, _savePath;
    DownloadedFile _file;
    bool _isDone = false, _disposed = false;
    Slot<IDownloadCollectionHandle&> _complete;
    TaskSource<> _done;
};

} // namespace Kesto::Kit::Net
