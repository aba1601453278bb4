/*
 * Starts each of two games while its home reply is held back, and leaves the loading screen once
 * by its arrow and once by the back key. A last start with nothing held checks that the screen
 * then goes by itself and leaves the game open.
 */
#include "GameLauncher/GameLauncherContext.h"
#include "engine/core/Strings.h"
#include "engine/scene/Scenes.h"
#include "player/AllGamesFixture.h"

namespace Player {
namespace {

using LoadingScreenTest = AllGamesFixture;

TEST_F(LoadingScreenTest, StaysUntilTheHomeHasAnsweredAndCanBeLeft) {
    BootLauncher();
    auto& host = world.host;
    for (std::string game : {"Tovrin", "Zorvik"}) {
        for (bool byKey : {false, true}) {
            // Must come before StartGame, so that the game's home request meets the held reply and
            // the loading screen stays up.
            world.server.replies.Inject("/v3/api/" + ToLower(game) + "/home", {.held = true}, 1);
            host.StartGame(game);
            hand.WaitUntil([] { return Scenes::IsLoaded("Scene_MainScene"); }, game + " has no scene", 30);
            hand.Wait(2);
            hand.See("InitLoadingView", 0);
            hand.SeeGone("LoadingView", 0);
            EXPECT_FALSE(host.screen.loading.Value()) << "the host's spinner covers the arrow";
            byKey ? host.PressBack() : hand.Tap("InitLoadingView/BackBtn");
            hand.WaitUntil([] { return !GameLauncher::Launcher::GameContext(); }, game + " has not closed");
            hand.SeeGone("InitLoadingView", 0);
        }
        host.StartGame(game);
        hand.See("InitLoadingView");
        hand.SeeGone("InitLoadingView");
        EXPECT_EQ(host.State().Value(), StandIns::GameLayerState::StartGame);
        host.CloseGame();
    }
}

} // namespace
} // namespace Player
