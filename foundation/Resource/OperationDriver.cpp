/*
 * Ties the manager to the frames of the scene: each update first gives the loads their turns and
 * then fills the download slots, so a download queued by a load can start in the same frame.
 */
#include "foundation/Resource/OperationDriver.h"
#include "engine/io/Application.h"

namespace AOT::Resource {

void OperationDriver::Awake() {
    _manager = ResourceManager::Instance()->Self();
    Keep(Application::MemoryUsageChanged().Subscribe([this](MemoryUsage usage) {
        if (usage >= MemoryUsage::Medium) _manager->UnloadUnusedProviders();
    }));
}

void OperationDriver::Update() {
    _manager->UpdateOperations();
    _manager->StartWaitingDownloads();
}

std::vector<ResourceInfo> OperationDriver::CurrentOperations() const {
    // A file can appear twice, once for its unfinished download and once for the load that needs
    // it. Completed downloads and expired entries are passed over.
    std::vector<ResourceInfo> files, running;
    for (auto& known : _manager->_downloaders)
        if (auto downloader = known.lock(); downloader && !downloader->IsCompleted())
            (downloader->IsStarted() ? running : files).push_back(downloader->FileInfo());
    for (auto& known : _manager->_operations)
        if (auto provider = known.lock()) files.push_back(provider->Info());
    files.insert(files.end(), running.begin(), running.end());
    return files;
}

void OperationDriver::OnDestroy() {
    // Unless a later driver has taken over.
    if (!_manager->_driver) _manager->DisposeAll();
}

} // namespace AOT::Resource
