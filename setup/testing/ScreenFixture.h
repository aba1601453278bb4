#pragma once
#include "framework/view/BaseMediator.h"
#include "setup/testing/LauncherFixture.h"

namespace GameLauncher {

// A running game in English whose scene holds nothing but the global view. Toasts and spinners are the launcher's own.
class ScreenFixture : public LauncherFixture {
protected:
    void SetUp() override;

    Held<BaseContext> game;
    Held<BaseMediator> globalView;
};

} // namespace GameLauncher
