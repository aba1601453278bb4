#pragma once
#include "GameLauncher/Define/EGameName.h"
#include "engine/core/Property.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// What a game tells EnterGameCommand.
struct GameEntry {
    EGameName game;
    // Builds the game and opens its first screen, once its packages are ready and its own is the default. It ends when
    // there is something to see, such as the home's first reply.
    std::function<Task<>()> open;
    // The game's way out when the update fails or `open` raises, such as GameBaseContext::ShowErrorExitGame. Without
    // one, the player is asked whether to try again or to leave. An `open` that has logged why raises CancelledError.
    std::function<void()> giveUp;
    // Whether the cached files of the game's package are deleted when the update cannot even begin.
    bool clearsCacheAfterError = false;

    // For a game that counts its own loading steps: it hears the download's progress from 0 to 1, and the loading
    // screen shows its bar and tip, until that bar is full.
    struct Steps {
        std::function<void(float)> onDownload;
        Held<Property<float>> progress;
        Held<Property<std::string>> tip;
    };
    std::optional<Steps> steps;

    // What the back key does in the game. Empty leaves the key to the host.
    std::function<void()> back;
};

// The way from a game's launch to its first screen, for its OnLauncher to run. It updates the game's packages behind
// the loading screen; `open` and `giveUp` come after the context's OnStart. The game may be closed at any point of it.
// The loading screen outlasts its scene, below the game's message boxes. As long as it is there, its arrow and the back
// key close the game, and no loading overlay covers it.
class EnterGameCommand : public BaseCommandAsync<GameEntry> {
    Task<> ExecuteCore(GameEntry entry) override;
    Task<bool> UpdatePackages(CancellationToken token);
    Task<> ShowLoadingScreen();
    Task<bool> TryToOpen();
    Task<bool> AskToRetry();

    GameEntry _entry;
    Held<Property<float>> _progress = std::make_shared<Property<float>>();
    Held<Property<std::string>> _tip = std::make_shared<Property<std::string>>();
};

} // namespace GameLauncher
