#pragma once
#include "engine/io/Random.h"
#include "engine/testing/Settings.h"
#include "setup/hand/RandomPlay.h"
#include "setup/hand/VisibleObjects.h"
#include "setup/testing/LauncherFixture.h"

namespace GameLauncher {

// For tests that play as a script does: hand.See("HomeView"), hand.Tap("Start"). Let time pass through the hand, for
// the device's clocks stand still otherwise. The back key is world.host.PressBack(). OSTREL_SEED gives the seed.
class PlayFixture : public LauncherFixture {
protected:
    PlayFixture() { Random::Common() = Random(Testing::Setting("OSTREL_SEED", 1)); }

    void PlayAtRandom(double seconds) { Setup::PlayAtRandom(hand, world.host, seconds); }

    Setup::ScriptClock clock{std::chrono::minutes(1)};
    Setup::Hand hand{clock};
};

} // namespace GameLauncher
