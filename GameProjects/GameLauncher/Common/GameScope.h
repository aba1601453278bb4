#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseContext.h"

namespace GameLauncher {

// A running game's models, services and commands, from anywhere. A game derives from it and says where its context is:
//     struct Quiz : GameScope<Quiz> { static Held<BaseContext> Context(); };
// All are empty once the game has closed, which is before the objects of its scene are destroyed.
template <class Game> struct GameScope {
    template <class T> static Held<T> Model() {
        auto context = Game::Context();
        return context ? context->template GetModel<T>() : nullptr;
    }
    template <class T> static Held<T> Service() {
        auto context = Game::Context();
        return context ? context->template GetService<T>() : nullptr;
    }
    template <class T> static Held<T> Command(CancellationToken token = {}) {
        auto context = Game::Context();
        return context ? context->template GetCommand<T>(std::move(token)) : nullptr;
    }

    // Cancelled when the game closes, and already when it does not run.
    static CancellationToken Token() {
        if (auto context = Game::Context()) return context->Token();
        CancellationSource closed;
        closed.Cancel();
        return closed.Token();
    }
};

} // namespace GameLauncher
