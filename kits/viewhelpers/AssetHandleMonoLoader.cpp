/*
 * Holds a request until the component has started and then loads it; a request that comes later
 * loads at once.
 */
#include "kits/viewhelpers/AssetHandleMonoLoader.h"
#include "engine/assets/Assets.h"

namespace Orbel::Kit::OstrelSupport {

void AssetHandleMonoLoader::SetAssetsData(const std::type_info& type, std::string address, Callback onComplete) {
    _assetType = &type;
    _address = std::move(address);
    _onComplete = std::move(onComplete);
    if (_started) Load();
}

void AssetHandleMonoLoader::Start() {
    _started = true;
    // Nothing has been asked for yet when the address is empty.
    if (!_address.empty()) Load();
}

void AssetHandleMonoLoader::Load() {
    _handle.Release();
    Engine::AssetHandle handle = _handle = Assets::LoadAsync(_address, *_assetType);
    if (_onComplete) handle.OnCompleted(_onComplete).Detach();
}

} // namespace Orbel::Kit::OstrelSupport
