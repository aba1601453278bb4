/*
 * Checks that AtlasLoader refuses bad requests as a whole and keeps what it loaded before a
 * cancel.
 */
#include "GameLauncher/Common/AtlasLoader.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;
using Testing::Await;

namespace {

using AtlasLoaderTest = LauncherFixture;

TEST_F(AtlasLoaderTest, ChecksAllNamesFirstAndKeepsWhatItHasLoaded) {
    EnterGame();
    auto loader = AtlasLoader::Instance();
    EXPECT_FALSE(Await(loader->LoadSpriteAtlas("Common", {})));
    EXPECT_FALSE(Await(loader->LoadSpriteAtlas("Nowhere", {"Icons"})));
    EXPECT_FALSE(Await(loader->LoadSpriteAtlas("Common", {"Icons", "Missing"})));
    EXPECT_TRUE(log.Contains("请求加载的图集不存在，请检查图集：Missing") && !loader->IsLoaded("Icons"));
    log.Clear();

    CancellationSource caller;
    auto cut = loader->LoadSpriteAtlas("Common", {"Icons", "Signs"}, caller.Token());
    // Waits for the first atlas, so that the cancel falls into the load of the second.
    ASSERT_TRUE(Testing::StepUntil([&] { return loader->IsLoaded("Icons"); }));
    caller.Cancel();
    EXPECT_FALSE(Await(cut) || loader->IsLoaded("Signs"));
    // The package does not exist, but Icons is kept from the cut request, so the package is never
    // needed.
    EXPECT_TRUE(Await(loader->LoadSpriteAtlas("Nowhere", {"Icons"})));
    EXPECT_TRUE(Await(loader->LoadSpriteAtlas("Common", {"Icons", "Signs"})));
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

} // namespace
