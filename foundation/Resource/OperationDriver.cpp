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

void OperationDriver::OnDestroy() {
    // Unless a later driver has taken over.
    if (!_manager->_driver) _manager->DisposeAll();
}

} // namespace AOT::Resource
