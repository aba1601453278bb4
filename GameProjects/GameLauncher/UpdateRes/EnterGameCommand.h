#pragma once
#include "GameProjects/GameLauncher/Define/EGameName.h"
#include "engine/core/Property.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// The way from a game's launch to its first screen, for its OnLauncher to run. It updates the game's packages behind
// the loading screen, makes the game's own the default, and calls `open`. When any of that fails, the player is asked
// whether to try again or to leave. The host's next request waits until the game is open or the player is asked.
class EnterGameCommand : public BaseCommandAsync<EGameName, std::function<Task<>()>> {
    Task<> ExecuteCore(EGameName game, std::function<Task<>()> open) override;
    Task<bool> UpdatePackages(EGameName game, CancellationToken token);
    void ShowLoadingScreen();
    Task<bool> TryToOpen(EGameName game, Task<bool> update, std::function<Task<>()> open);
    Task<bool> AskToRetry();

    Held<Property<float>> _progress = std::make_shared<Property<float>>();
    Held<Property<std::string>> _tip = std::make_shared<Property<std::string>>();
};

} // namespace GameLauncher
