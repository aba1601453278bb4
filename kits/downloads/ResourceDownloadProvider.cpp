#include "kits/downloads/ResourceDownloadProvider.h"
#include "engine/core/Slot.h"
#include "foundation/Resource/ResourceManager.h"

namespace Orbel::Kit::DownloadCollection {
namespace {

DownloadedFile FileOf(const ResourceHandle& resource, ResourceType type) {
    if (auto texture = resource.Texture()) return texture;
    if (auto clip = resource.Clip()) return clip;
    for (auto get : {&ResourceHandle::Datas, &ResourceHandle::Text, &ResourceHandle::Video})
        if (auto text = (resource.*get)(); !text.empty()) return text;
    bool mayBeEmpty = type == ResourceType::RawFile || type == ResourceType::Text;
    if (mayBeEmpty && resource.Provider()->Status() == OperationStatus::Succeed) return std::string();
    return {};
}

class ResourceDownloadHandle : public IDownloadCollectionHandle {
public:
    ResourceDownloadHandle(Held<ResourceHandle> resource, ResourceType type) : _resource(std::move(resource)) {
        // The last step is left to the completion, which knows whether there is a file.
        _resource->SetOnProgress([this](ResourceHandle& load) {
            if (!load.IsDone()) _progress(int(load.Progress() * 100));
        });
        _resource->SetComplete([this, type](ResourceHandle& done) {
            _file = FileOf(done, type);
            _hasEnded = true;
            _complete.CallOnce(*this);
        });
    }
    ~ResourceDownloadHandle() override { _resource->Dispose(); }

    const DownloadedFile& File() const override { return _file; }
    bool IsDone() const override { return _hasEnded; }

    void SetComplete(std::function<void(IDownloadCollectionHandle&)> callback) override {
        _complete = std::move(callback);
        if (_hasEnded) _complete.CallOnce(*this);
    }
    void SetOnProgress(std::function<void(int)> callback) override { _progress = std::move(callback); }

    Task<Held<IDownloadCollectionHandle>> ToTask() override {
        co_await _resource->ToTask();
        co_return Self();
    }
    Task<DownloadedFile> GetFile() override { co_return (co_await ToTask())->File(); }

    void Dispose() override {
        _file = {};
        _complete.Clear();
        _resource->Dispose();
    }

private:
    Held<ResourceHandle> _resource;
    DownloadedFile _file;
    bool _hasEnded = false;
    Slot<IDownloadCollectionHandle&> _complete;
    Slot<int> _progress;
};

} // namespace

Held<IDownloadCollectionHandle> ResourceDownloadProvider::Download(ResourceType type, const std::string& url,
                                                                   std::string&, int retry) {
    return std::make_shared<ResourceDownloadHandle>(
        ResourceManager::Instance()->LoadAssetAsync(type, url, retry, false), type);
}

} // namespace Orbel::Kit::DownloadCollection
