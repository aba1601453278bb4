#pragma once
#include "GameLauncher/GameBaseContext.h"
#include "TestGame/TestGameModule.h"

namespace TestGame {

// The launcher finds it by the name in its table of games, and calls these in the order in which they stand.
class TestGameContext : public GameBase::GameBaseContext {
    void OnLauncher() override;
    // Not the launcher's: this comes when the packages are ready.
    Task<> OpenHome(CancellationToken token);
    void OnBack();
    void OnClose() override;
};

} // namespace TestGame
