/*
 * Follows a scene through an unload request made during its load, a fresh load and a load that
 * fails.
 */
#include "GameLauncher/Tool/SceneLoader.h"
#include "setup/testing/LauncherFixture.h"

namespace GameLauncher {

TEST_F(LauncherFixture, ASceneThatIsUnloadedOnItsWayGoesWhenItArrives) {
    BootLauncher();
    const std::string scene = "GameStartScene";
    auto loader = SceneLoader::Instance();
    auto load = loader->LoadSceneAsync(scene, LoadMode::Additive);
    // The name is already in _loads, so the second call ends without loading anything.
    EXPECT_TRUE(loader->LoadSceneAsync(scene, LoadMode::Additive).Finished());
    loader->UnloadSceneAsync(scene);
    EXPECT_TRUE(loader->HasUnloadRequest(scene));
    Testing::Await(load);
    EXPECT_FALSE(loader->IsSceneLoaded(scene));

    Testing::Await(loader->LoadSceneAsync(scene, LoadMode::Additive));
    EXPECT_TRUE(loader->IsSceneLoaded(scene)) << "the request was for the earlier load";

    EXPECT_THROW(Testing::Await(loader->LoadSceneAsync("Nowhere", LoadMode::Additive)), Error);
    // The entry must go after a failure too, or the name could not be loaded again.
    EXPECT_FALSE(loader->IsSceneLoading("Nowhere"));
}

} // namespace GameLauncher
