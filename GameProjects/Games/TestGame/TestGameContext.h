#pragma once
#include "GameProjects/GameLauncher/GameBaseContext.h"
#include "GameProjects/Games/TestGame/TestGameModule.h"

namespace TestGame {

class TestGameContext : public GameBase::GameBaseContext {
public:
    void OnLauncher() override;
    void OnClose() override;

private:
    void OnStart() override;
    void OnDestroy() override;
    Task<bool> UpdatePackages();
    Task<> Enter(CancellationToken token);
    Task<> OpenHome(CancellationToken token);

    // Holds the host's next request back.
    Subscription _starting;
    Task<bool> _update;
};

} // namespace TestGame
