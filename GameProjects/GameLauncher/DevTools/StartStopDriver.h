#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/TypeRegistry.h"
#include "engine/scene/Component.h"

namespace GameLauncher::Test {

// Starts and stops games in the host's stead, each with the last start's parameters, for buttons of a developer's
// layout.
// The file has another name than the class, or the build would take it for a test.
class GameLauncherTest : public Component {
public:
    std::string gameId = "GameA";
    FIELDS(gameId)

    // For the list of types: it offers the operations below to buttons.
    static DeclaredType Declaration();

    void StartGame();
    void CloseGame();
    void StartAndStop();
    void StartAndStart();
    // "GameA", and at once "GameB".
    void StartAB();
};

} // namespace GameLauncher::Test
