#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/scene/Scenes.h"
#include "foundation/Common/MonoSingleton.h"
#include <map>

namespace GameLauncher {

// Loads scenes in a later frame, and lets one be unloaded that has not arrived yet.
class SceneLoader : public MonoSingleton<SceneLoader> {
public:
    // Ends in the frame in which the scene arrives, and raises an Error when there is none of that name.
    // It ends at once for a scene that is being loaded, and for an additive one that is there.
    Task<> LoadSceneAsync(std::string sceneName, LoadMode mode);
    // Inside the call; a scene that is being loaded goes as soon as it has arrived.
    void UnloadSceneAsync(const std::string& sceneName);

    static bool IsSceneLoaded(const std::string& sceneName) { return Scenes::IsLoaded(sceneName); }
    bool IsSceneLoading(const std::string& sceneName) const { return _loads.contains(sceneName); }
    bool HasUnloadRequest(const std::string& sceneName) const;

private:
    struct Load {
        bool isUnloadRequested = false;
    };
    std::map<std::string, Load> _loads;
};

} // namespace GameLauncher
