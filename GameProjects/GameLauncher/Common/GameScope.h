#pragma once
#include "GameLauncher/LauncherModule.h"
#include "foundation/Lang/Languages.h"
#include "framework/mvs/BaseContext.h"

namespace GameLauncher {

// A running context's models, services and commands, from anywhere. Who derives from it says where the context is:
//     struct Fight : ContextScope<Fight> { static Held<BaseContext> Context(); };
// All are empty once the context has closed, which is before the objects of its scene are destroyed.
template <class Self> struct ContextScope {
    template <class T> static Held<T> Model() {
        auto context = Self::Context();
        return context ? context->template GetModel<T>() : nullptr;
    }
    template <class T> static Held<T> Service() {
        auto context = Self::Context();
        return context ? context->template GetService<T>() : nullptr;
    }
    template <class T> static Held<T> Command(CancellationToken token = {}) {
        auto context = Self::Context();
        return context ? context->template GetCommand<T>(std::move(token)) : nullptr;
    }

    // Cancelled when the context closes, and already when it does not run.
    static CancellationToken Token() {
        if (auto context = Self::Context()) return context->Token();
        CancellationSource closed;
        closed.Cancel();
        return closed.Token();
    }
};

// The user of this device, as the host has named it.
int64_t CurrentUserId();
// Shows words in a toast.
void ShowToast(std::string words);

// The running game, from anywhere. Each game has one of its own in its namespace:
//     struct Game : GameScope<Game> { static Held<BaseContext> Context(); };
// and says Game::Model<ShopModel>(), Game::Text(LanguageKey::Days, 3), Game::Toast(LanguageKey::Copied).
template <class Self> struct GameScope : ContextScope<Self> {
    // The game's text of that key. The arguments, texts or numbers, fill its square brackets in their order.
    // A layout says with="LanguageText" lang-key="12".
    template <class... A> static std::string Text(const std::string& key, const A&... arguments) {
        return Languages::Instance()->Evalute(key, arguments...);
    }
    template <class... A> static std::string Text(int key, const A&... arguments) {
        return Text(std::to_string(key), arguments...);
    }

    template <class Key, class... A> static void Toast(const Key& key, const A&... arguments) {
        ToastText(Text(key, arguments...));
    }
    // Does nothing once the game has closed.
    static void ToastText(std::string words) {
        if (Self::Context()) ShowToast(std::move(words));
    }

    static int64_t UserId() { return CurrentUserId(); }
};

} // namespace GameLauncher
