#pragma once
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "GameLauncher/GameLauncherContext.h"
#include "setup/testing/PlayFixture.h"

namespace GameLauncher {

// Adds to a fixture a host that keeps a callback and says nothing: neither its answer nor its letting go wakes the game.
template <std::derived_from<PlayFixture> Base> class SilentHost : public Base {
protected:
    using Base::hand;
    using Base::world;

    // The next such calls are never answered.
    void Silence(const std::string& call, int times = 1) { world.host.answers.Inject(call, {.held = true}, times); }
    static bool IsLoading() { return !Launcher::Model<LoadingModel>()->IsCanClose(); }
    // Once every limit has passed.
    void ExpectFreeScreen() {
        hand.Wait(60);
        EXPECT_FALSE(IsLoading());
        world.host.PressBack();
        hand.Wait(3);
        EXPECT_FALSE(IsLoading()) << "and the back key leads nowhere";
    }
};

} // namespace GameLauncher
