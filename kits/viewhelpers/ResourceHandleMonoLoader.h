#pragma once
#include "engine/scene/Component.h"
#include "foundation/Resource/ResourceHandle.h"
#include "kits/KitsModule.h"

namespace Orbel::Kit::OstrelSupport {

// Owns one load of the resource manager for as long as its element lives.
class ResourceHandleMonoLoader : public Component {
public:
    // Disposes the earlier load, which does not call back any more. Loads now, or when the component starts.
    void SetAssetsData(ResourceType resourceType, std::string url, ResourceHandle::Callback onComplete);

private:
    void Start() override;
    void OnDestroy() override { Release(); }
    void Load();
    void Release();

    bool _started = false;
    std::string _resourceUrl;
    ResourceType _resourceType = ResourceType::RawFile;
    ResourceHandle::Callback _onComplete;
    Held<ResourceHandle> _resourceHandle;
};

} // namespace Orbel::Kit::OstrelSupport
