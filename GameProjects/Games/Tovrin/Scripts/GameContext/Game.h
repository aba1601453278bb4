#pragma once
#include "GameLauncher/Common/GameScope.h"
#include "Tovrin/Scripts/LanguageKey.h"
#include "Tovrin/Scripts/TovrinModule.h"

namespace Tovrin {

// The running game, from anywhere: Game::Model<T>(), Game::Command<T>(), Game::Text(LanguageKey::…), Game::Toast(…).
struct Game : GameScope<Game> {
    static Held<BaseContext> Context();
};

} // namespace Tovrin
