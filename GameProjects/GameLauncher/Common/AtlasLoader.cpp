/*
 * Loads sprite atlases from a package one by one and keeps their handles, by atlas name, until the
 * loader is destroyed. A request first drops what is already there, then checks the remaining
 * names, and only then starts to load.
 */
#include "GameLauncher/Common/AtlasLoader.h"
#include "engine/assets/Assets.h"
#include "engine/assets/SpriteAtlas.h"
#include "foundation/Log.h"

namespace GameLauncher {
namespace {

bool HasAll(const AssetPackage& package, const std::vector<std::string>& atlasNames) {
    for (auto& name : atlasNames) {
        if (package.Contains(name)) continue;
        Log::Error("请求加载的图集不存在，请检查图集：" + name);
        return false;
    }
    return true;
}

} // namespace

Task<bool> AtlasLoader::LoadSpriteAtlas(std::string packageName, std::vector<std::string> atlasNames,
                                        CancellationToken ct) {
    if (atlasNames.empty()) co_return false;
    // When nothing is left after this, the package is not looked up at all, so even an unknown
    // package name gives true.
    std::erase_if(atlasNames, [this](auto& name) { return IsLoaded(name); });
    if (atlasNames.empty()) co_return true;

    auto package = Assets::FindPackage(packageName);
    if (!package) {
        Log::Error("[AtlasLoader]  LoadSpriteAtlas Package Is Null, packageName:" + packageName);
        co_return false;
    }
    // One missing name refuses the whole request before anything has been loaded.
    if (!HasAll(*package, atlasNames)) co_return false;

    auto loading = CancellationSource::Linked({ct, _loads.Token()});
    try {
        for (auto& name : atlasNames)
            if (!co_await Load(package, name, loading.Token())) co_return false;
        co_return true;
    } catch (const std::exception& error) {
        Log::Error("[AtlasLoader]  LoadSpriteAtlas Failed:" + Describe(error));
        co_return false;
    }
}

Task<bool> AtlasLoader::Load(Held<AssetPackage> package, std::string atlasName, CancellationToken token) {
    auto handle = package->LoadAsync<SpriteAtlas>(atlasName);
    // Quiet makes a cancel a plain flag, so it ends in false without an error in the log.
    if ((co_await Quiet(Attach(handle.Completion(), token))).Cancelled) co_return false;
    if (!handle.Succeeded()) {
        Log::Error("加载的图集为Null，请检查图集资源加载是否正常：" + atlasName);
        co_return false;
    }
    _assetHandleCache.emplace(atlasName, handle);
    co_return true;
}

void AtlasLoader::OnDestroy() {
    // Cancels the loads under way, so that they add no handles to the emptied cache.
    _loads.Renew();
    _assetHandleCache.clear();
}

} // namespace GameLauncher
