#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/scene/Component.h"

namespace GameLauncher {

// The first scene's only component: it loads the lobby, puts Main on its camera and unloads its own scene.
class Boot : public Component {
public:
    static constexpr auto SceneName = "Boot", LobbySceneName = "GameLobby";

protected:
    void Start() override { Forget(Run()); }

private:
    Task<> Run();
};

} // namespace GameLauncher
