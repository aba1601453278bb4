/*
 * Keeps the request until the component has started, as later requests load at once, and disposes
 * the load before it each time.
 */
#include "kits/viewhelpers/ResourceHandleMonoLoader.h"
#include "foundation/Resource/ResourceManager.h"

namespace Orbel::Kit::OstrelSupport {

void ResourceHandleMonoLoader::SetAssetsData(ResourceType resourceType, std::string url,
                                             ResourceHandle::Callback onComplete) {
    _resourceType = resourceType;
    _resourceUrl = std::move(url);
    _onComplete = std::move(onComplete);
    if (_started) Load();
}

void ResourceHandleMonoLoader::Start() {
    _started = true;
    if (!_resourceUrl.empty()) Load();
}

void ResourceHandleMonoLoader::Load() {
    constexpr int Retries = 2;
    Release();
    auto handle = _resourceHandle = ResourceManager::Instance()->LoadAsset(_resourceType, _resourceUrl, Retries, false);
    if (_onComplete) handle->SetComplete(_onComplete);
}

void ResourceHandleMonoLoader::Release() {
    // The field is emptied before Dispose runs, so a Release that comes again, even from within
    // Dispose, finds nothing and the handle is not disposed twice.
    if (auto handle = std::exchange(_resourceHandle, nullptr)) handle->Dispose();
}

} // namespace Orbel::Kit::OstrelSupport
