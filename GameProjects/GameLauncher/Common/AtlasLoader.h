#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/assets/AssetPackage.h"
#include "foundation/Common/Singleton.h"
#include <map>

namespace GameLauncher {

// Keeps a game's sprite atlases loaded from its start until Destroy.
class AtlasLoader : public Singleton<AtlasLoader> {
public:
    // Loads those that it lacks, one after another. False for no names, a failure, which is logged, and when the token
    // is cancelled or the loader destroyed meanwhile; what was loaded until then stays.
    Task<bool> LoadSpriteAtlas(std::string packageName, std::vector<std::string> atlasNames, CancellationToken ct = {});
    bool IsLoaded(const std::string& atlasName) const { return _assetHandleCache.contains(atlasName); }

protected:
    void OnDestroy() override;

private:
    Task<bool> Load(Held<AssetPackage> package, std::string atlasName, CancellationToken token);

    std::map<std::string, AssetHandle> _assetHandleCache;
    CancellationSource _loads;
};

} // namespace GameLauncher
