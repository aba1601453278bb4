#pragma once
#include "GameLauncher/Common/GameScope.h"
#include "TestGame/TestGameModule.h"

namespace TestGame {

// The running game, from anywhere: Game::Model<T>(), Game::Service<T>(), Game::Command<T>().
struct Game : GameScope<Game> {
    static Held<BaseContext> Context();
};

} // namespace TestGame
