#pragma once
#include "engine/assets/AssetHandle.h"
#include "engine/scene/Component.h"
#include "foundation/FoundationModule.h"

namespace AOT::Common {

// Keeps an asset loaded for as long as its object lives.
class AssetHandleRef : public Component {
public:
    // An object that was never active goes without OnDestroy.
    ~AssetHandleRef() override { _handle.Release(); }

    // Releases the one it held.
    void SetAssetHandle(AssetHandle handle) { std::exchange(_handle, std::move(handle)).Release(); }

private:
    void OnDestroy() override { _handle.Release(); }

    AssetHandle _handle;
};

} // namespace AOT::Common
