#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/controls/Button.h"
#include "framework/view/BaseMediator.h"
#include "framework/view/ViewHelper.h"

namespace Quillmarsh {

// A mediator with keys. What it binds lasts until it is destroyed.
class ScreenMediator : public BaseMediator {
protected:
    void OnClick(Ref<LyricsPointerHandler> key, std::function<void()> action) {
        Keep(key->OnPointerClickEvent.Subscribe(std::move(action)));
    }
    void OnClick(Ref<Button> key, std::function<void()> action) { Keep(key->Clicked.Subscribe(std::move(action))); }

    // A list scrolls more smoothly than the rest of the game needs to run. Does nothing once the game has closed.
    static void SetSmoothScrolling(bool isOn);
};

template <class V> using ScreenOf = MediatorOf<V, ScreenMediator>;

} // namespace Quillmarsh
