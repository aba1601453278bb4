#pragma once
#include "engine/assets/Assets.h"

namespace Engine::Testing {

// Makes the package of this name ready and empty, unless it is ready already, and puts assets into it:
//     MemoryPackage("Common").AddLayout("ToastView", R"(<ToastView fill="parent"/>)").MakeDefault();
// An asynchronous load from it ends in the next frame. It lasts until the test's end. Link engine_assets_testing.
class MemoryPackage {
public:
    explicit MemoryPackage(const std::string& name);

    MemoryPackage& Add(const std::string& address, Held<Asset> asset, std::vector<std::string> tags = {});
    MemoryPackage& AddText(const std::string& address, std::string text);
    // Also serves as a scene, and as a part for other layouts. Its classes must be in the TypeRegistry when it is
    // loaded.
    MemoryPackage& AddLayout(const std::string& address, std::string layout);
    MemoryPackage& MakeDefault();

    const Held<AssetPackage>& Package() const { return _package; }

private:
    Held<AssetPackage> _package;
};

} // namespace Engine::Testing
