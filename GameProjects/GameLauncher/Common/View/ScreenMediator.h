#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/controls/Button.h"
#include "framework/view/BaseMediator.h"
#include "framework/view/ViewHelper.h"

namespace GameLauncher {

// A mediator with keys. What it binds lasts until it is destroyed.
class ScreenMediator : public BaseMediator {
protected:
    void OnClick(Ref<Button> key, std::function<void()> action) { Keep(key->Clicked.Subscribe(std::move(action))); }
    // For a game's own pointer handler.
    template <class Handler>
        requires requires { &Handler::OnPointerClickEvent; }
    void OnClick(Ref<Handler> key, std::function<void()> action) {
        Keep(key->OnPointerClickEvent.Subscribe(std::move(action)));
    }
};

template <class V> using ScreenOf = MediatorOf<V, ScreenMediator>;

} // namespace GameLauncher
