#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshModule.h"
#include "framework/mvs/BaseContext.h"
#include "framework/mvs/ContextItem.h"

namespace Quillmarsh {

// The running game's models, services and commands, from anywhere. All are empty once the game has closed, which is
// before the objects of its scene are destroyed.
namespace Puzzle {

Held<BaseContext> Context();
// Cancelled when the game closes, and already when it does not run.
CancellationToken Token();

template <class T> Held<T> Model() {
    auto context = Context();
    return context ? context->GetModel<T>() : nullptr;
}
template <class T> Held<T> Service() {
    auto context = Context();
    return context ? context->GetService<T>() : nullptr;
}
template <class T> Held<T> Command(CancellationToken token = {}) {
    auto context = Context();
    return context ? context->GetCommand<T>(std::move(token)) : nullptr;
}

// Toasts the game's text of that id.
void Toast(int languageId);
// Toasts the launcher's "loading failed, try again", the answer to every failed request.
void ToastLoadFailed();

} // namespace Puzzle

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
