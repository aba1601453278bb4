/*
 * Loads the lobby beside this scene, so that Boot's own scene stays until the last step unloads
 * it.
 */
#include "GameLauncher/Boot/Boot.h"
#include "GameLauncher/Boot/Main.h"
#include "engine/assets/Assets.h"

namespace GameLauncher {

Task<> Boot::Run() {
    co_await Attach(Assets::LoadSceneAsync(LobbySceneName, LoadMode::Additive), Token());
    Scenes::FindObject("Main Camera")->Add<Main>();
    Scenes::Unload(SceneName);
}

} // namespace GameLauncher
