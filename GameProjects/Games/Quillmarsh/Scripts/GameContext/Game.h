#pragma once
#include "GameLauncher/Common/GameScope.h"
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "framework/mvs/ContextItem.h"

namespace Quillmarsh {

// The running game, from anywhere: Game::Command<T>(), Game::Text(LanguageKey::…), Game::Toast(…). Its own models and
// services are had by their Ins().
struct Game : GameScope<Game> {
    static Held<BaseContext> Context();
    // Whether the game is before the player: not in the background, and not behind a page of the host's.
    static bool IsInFront();

    // Toasts the launcher's "loading failed, try again", the answer to every failed request.
    static void ToastLoadFailed();
    // A list scrolls more smoothly than the rest of the game needs to run. Does nothing once the game has closed.
    static void SetSmoothScrolling(bool isOn);
};

// The bases of the game's models and services: UserGameModel::Ins() is the running game's, or empty.
template <class T> class GameModel : public BaseModel {
public:
    static Held<T> Ins() { return Game::Model<T>(); }
};

template <class T> class GameService : public BaseService {
public:
    static Held<T> Ins() { return Game::Service<T>(); }
};

} // namespace Quillmarsh
