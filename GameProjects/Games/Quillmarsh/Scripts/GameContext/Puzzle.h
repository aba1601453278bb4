#pragma once
#include "GameProjects/GameLauncher/Common/GameScope.h"
#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshModule.h"
#include "framework/mvs/ContextItem.h"

namespace Quillmarsh {

// The running game, from anywhere: Puzzle::Model<T>(), Puzzle::Service<T>(), Puzzle::Command<T>(), Puzzle::Token().
struct Puzzle : GameScope<Puzzle> {
    static Held<BaseContext> Context();
    // Whether the game is before the player: not in the background, and not behind a page of the host's.
    static bool IsInFront();

    // Toasts the game's text of that id.
    static void Toast(int languageId);
    // Toasts the launcher's "loading failed, try again", the answer to every failed request.
    static void ToastLoadFailed();
    // A list scrolls more smoothly than the rest of the game needs to run. Does nothing once the game has closed.
    static void SetSmoothScrolling(bool isOn);
};

// The bases of the game's models and services: UserGameModel::Ins() is the running game's, or empty.
template <class T> class PuzzleModel : public BaseModel {
public:
    static Held<T> Ins() { return Puzzle::Model<T>(); }
};

template <class T> class PuzzleService : public BaseService {
public:
    static Held<T> Ins() { return Puzzle::Service<T>(); }
};

} // namespace Quillmarsh
