/*
 * Keeps an entry in _loads for each scene on its way, which turns away a second load and holds an
 * unload request until the scene arrives.
 */
#include "GameLauncher/Tool/SceneLoader.h"
#include "engine/assets/Assets.h"
#include "engine/core/EngineLog.h"

namespace GameLauncher {

Task<> SceneLoader::LoadSceneAsync(std::string sceneName, LoadMode mode) {
    if (IsSceneLoading(sceneName)) co_return EngineLog::Warning("Scene " + sceneName + " is already being loaded.");
    if (mode == LoadMode::Additive && IsSceneLoaded(sceneName)) co_return;

    _loads[sceneName] = {};
    // Also runs when the load raises, so that the name does not stay marked as loading. The
    // request is read before that.
    Subscription ended([&] { _loads.erase(sceneName); });
    co_await Assets::LoadSceneAsync(sceneName, mode);
    if (HasUnloadRequest(sceneName)) Scenes::Unload(sceneName);
}

void SceneLoader::UnloadSceneAsync(const std::string& sceneName) {
    if (IsSceneLoading(sceneName))
        _loads[sceneName].isUnloadRequested = true;
    else
        Scenes::Unload(sceneName);
}

bool SceneLoader::HasUnloadRequest(const std::string& sceneName) const {
    return IsSceneLoading(sceneName) && _loads.at(sceneName).isUnloadRequested;
}

} // namespace GameLauncher
