#pragma once
#include "GameLauncher/GameLauncherContext.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "standins/World.h"
#include <gmock/gmock.h>

namespace GameLauncher {

// The real launcher with the real content, against the stand-in host and servers.
class LauncherFixture : public testing::Test {
protected:
    LauncherFixture();
    void TearDown() override { frame.Shutdown(); }

    // Returns when the lobby is loaded and the host has heard that the launcher is ready.
    void BootLauncher();

    // Boots, then sets up what a game has once it runs: its start parameters, the common package, and a host that
    // takes requests. Gives a started context without models or services, for the test to fill.
    Held<BaseContext> EnterGame(const std::string& language = "zh");
    // Enters a game whose context is also the one that Launcher::GameContext() gives.
    Held<BaseContext> RunGame(const std::string& language = "zh");
    // Makes an empty game the running one under that id, without starting it.
    static void LaunchEmptyGame(const std::string& gameId);

    // Boots, has the host start the real game whose classes these are, and returns when that says it is running.
    void PlayGame(const std::string& name, const TypeList& types);

    Testing::LogCapture log;
    StandIns::World world;
};

} // namespace GameLauncher
