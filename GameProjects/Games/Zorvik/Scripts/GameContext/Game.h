#pragma once
#include "GameLauncher/Common/GameScope.h"
#include "Zorvik/Scripts/ZorvikModule.h"

namespace Zorvik {

// The running game, from anywhere: Game::Model<T>(), Game::Command<T>(), Game::Text(LanguageKey::…),
// Game::ToastText(…).
struct Game : GameScope<Game> {
    static Held<BaseContext> Context();
};

} // namespace Zorvik
