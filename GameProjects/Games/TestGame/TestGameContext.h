#pragma once
#include "GameLauncher/GameBaseContext.h"
#include "TestGame/TestGameModule.h"

namespace TestGame {

// The launcher finds it by the name in its table of games.
class TestGameContext : public GameBase::GameBaseContext {
    void OnLauncher() override;
    void OnClose() override;

    // Comes when the packages are ready.
    Task<> OpenHome(CancellationToken token);
    void OnBack();
};

} // namespace TestGame
