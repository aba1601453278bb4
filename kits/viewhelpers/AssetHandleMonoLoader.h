#pragma once
#include "engine/assets/AssetHandle.h"
#include "engine/scene/Component.h"
#include "kits/KitsModule.h"

namespace Orbel::Kit::OstrelSupport {

// Owns one load from the default package for as long as its element lives.
class AssetHandleMonoLoader : public Component {
public:
    using Callback = std::function<void(const Engine::AssetHandle&)>;

    // Releases the earlier load, which does not call back any more. Loads now, or when the component starts.
    template <class T> void SetAssetsData(std::string address, Callback onComplete) {
        SetAssetsData(typeid(T), std::move(address), std::move(onComplete));
    }
    const Engine::AssetHandle& AssetHandle() const { return _handle; }

private:
    void SetAssetsData(const std::type_info& type, std::string address, Callback onComplete);
    void Start() override;
    void OnDestroy() override { _handle.Release(); }
    void Load();

    bool _started = false;
    std::string _address;
    const std::type_info* _assetType = nullptr;
    Callback _onComplete;
    Engine::AssetHandle _handle;
};

} // namespace Orbel::Kit::OstrelSupport
