/*
 * Shares one provider among the requests for a type and file path, and moves the loads on a little
 * in each frame. LoadAssetAsync finds or creates the provider and queues it; the driver then calls
 * UpdateOperations and StartWaitingDownloads. Only `_providers` owns its entries: both queues hold
 * weak references, so a load or download without users drops out by itself. Nothing in the queues
 * moves without a driver, so whatever fills them calls EnsureDriver first.
 */
#include "foundation/Resource/ResourceManager.h"
#include "engine/core/Format.h"
#include "foundation/Resource/OperationDriver.h"
#include "foundation/Resource/Providers.h"
#include <algorithm>
#include <chrono>

namespace AOT::Resource {
namespace {

// What the providers may take of a frame; one of them gets its turn in any case.
constexpr auto FrameBudget = std::chrono::microseconds(100);

Held<BaseProvider> CreateProvider(ResourceType type, const BaseProvider::Request& request) {
    // A record without a URL stands for no file, so the load fails whatever type was asked for.
    if (request.info.Url.empty()) return std::make_shared<EmptyProvider>(request);
    switch (type) {
    case ResourceType::Texture: return std::make_shared<TextureProvider>(request);
    case ResourceType::AudioClip: return std::make_shared<AudioClipProvider>(request);
    case ResourceType::VideoClip: return std::make_shared<VideoClipProvider>(request);
    case ResourceType::Text: return std::make_shared<TextFileProvider>(request);
    default: return std::make_shared<RawFileProvider>(request);
    }
}

} // namespace

Held<ResourceHandle> ResourceManager::LoadAssetAsync(ResourceType type, const std::string& url, int retry,
                                                     bool isSkipVerify) {
    auto info = GetResourceInfo(url, true);
    EnsureDriver();
    // A reference into the map, so the assignment below replaces a failed provider under the same
    // key. Older handles keep the failed one through their own references.
    auto& provider = _providers[Format("{}:{}", type, info.FilePath)];
    if (!provider || provider->Status() == OperationStatus::Failed) {
        provider = CreateProvider(type, {info, retry, isSkipVerify});
        _operations.push_back(provider);
    }
    return std::make_shared<ResourceHandle>(provider);
}

Held<ResourceHandle> ResourceManager::LoadAsset(ResourceType type, const std::string& url, int retry,
                                                bool isSkipVerify) {
    auto handle = LoadAssetAsync(type, url, retry, isSkipVerify);
    // Gives the provider a turn at once. A new one also stays in `_operations`, so its SetComplete
    // is still left to UpdateOperations.
    handle->Provider()->InternalUpdate(*this);
    return handle;
}

Held<ResourceHandle> ResourceManager::LoadText(const std::string& address, int retry, bool isSkipVerify) {
    return Instance()->LoadAsset(ResourceType::Text, address, retry, isSkipVerify);
}

void ResourceManager::UnloadUnusedProviders() {
    std::erase_if(_providers, [](auto& entry) {
        // An unfinished load without handles goes too; its entry in `_operations` then expires.
        if (entry.second->RefCount() > 0) return false;
        entry.second->Dispose();
        return true;
    });
}

std::vector<Held<BaseProvider>> ResourceManager::GetProviders() const {
    std::vector<Held<BaseProvider>> providers;
    for (auto& [key, provider] : _providers) providers.push_back(provider);
    return providers;
}

std::shared_ptr<ResourceDownloader> ResourceManager::StartDownloader(const ResourceInfo& file, VerifyLevel level) {
    // Whoever joins gets the level of the first request. A completed download is not joined, so a
    // new try fetches again.
    for (auto& known : _downloaders)
        if (auto downloader = known.lock())
            if (!downloader->IsCompleted() && downloader->FileInfo().FilePath == file.FilePath) return downloader;
    EnsureDriver();
    auto downloader = std::make_shared<ResourceDownloader>(file, level);
    _downloaders.push_back(downloader);
    return downloader;
}

void ResourceManager::OnDestroy() { DestroyNow(_driver ? _driver->Owner() : nullptr); }

void ResourceManager::EnsureDriver() {
    if (_driver) return;
    auto object = SceneObject::Create("[RawManager] Driver");
    object->SurviveSceneLoads();
    _driver = object->Add<OperationDriver>();
}

void ResourceManager::DisposeAll() {
    _operations.clear();
    _downloaders.clear();
    // The loop walks a map of its own, because disposing can run code that changes `_providers`.
    for (auto& [key, provider] : std::exchange(_providers, {})) provider->Dispose();
}

void ResourceManager::StartWaitingDownloads() {
    // The loop below uses lock() without a test and relies on this. With 12 queued, the first 10
    // run; when two of them end, 10 entries are left and those at 8 and 9 start.
    std::erase_if(_downloaders, [](auto& known) { return known.expired() || known.lock()->IsCompleted(); });
    // They start in order, so the running ones are in front.
    for (size_t i = 0; i < _downloaders.size() && i < ParalleDownloadMaxCount; i++)
        if (auto downloader = _downloaders[i].lock(); !downloader->IsStarted()) downloader->Start();
}

bool ResourceManager::Busy() const { return std::chrono::steady_clock::now() - _passStart > FrameBudget; }

void ResourceManager::UpdateOperations() {
    _passStart = std::chrono::steady_clock::now();
    // The count is taken beforehand, so a provider that is put back waits for the next pass. The
    // queue is tested as well, because a completion callback may destroy the manager and so clear
    // it.
    for (size_t turns = _operations.size(); turns > 0 && !_operations.empty(); turns--) {
        // Held for the whole turn, for a callback may let go of the last other reference.
        auto provider = _operations.front().lock();
        _operations.pop_front();
        if (!provider) continue;
        provider->InternalUpdate(*this);
        if (provider->IsCompleted())
            provider->SetComplete();
        else
            _operations.push_back(provider);
        // The next pass goes on from here: if the second of five loads uses up the budget, the
        // third is in front in the next frame.
        if (Busy()) return;
    }
}

} // namespace AOT::Resource
