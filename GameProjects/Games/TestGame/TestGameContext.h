#pragma once
#include "GameProjects/GameLauncher/GameBaseContext.h"
#include "GameProjects/Games/TestGame/TestGameModule.h"
#include "engine/core/Property.h"

namespace TestGame {

class TestGameContext : public GameBase::GameBaseContext {
public:
    void OnLauncher() override;
    void OnClose() override;

private:
    void OnStart() override;
    void OnDestroy() override;
    Task<bool> UpdatePackages();
    void ShowLoadingScreen();
    Task<bool> AskToRetry(CancellationToken token);
    Task<> Enter(CancellationToken token);
    Task<> OpenHome(CancellationToken token);

    // Holds the host's next request back.
    Subscription _starting;
    Task<bool> _update;
    Held<Property<float>> _progress = std::make_shared<Property<float>>();
    Held<Property<std::string>> _tip = std::make_shared<Property<std::string>>();
};

} // namespace TestGame
