#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/view/BaseScene.h"

namespace GameLauncher {

// The parent of message boxes, toasts and the loading overlay when their caller names none.
class GameGlobalViewMediator : public BaseSceneMediator {
public:
    // Opens a T, at once and visible, under the parent or else here. Empty when there is neither.
    template <class T> static Held<T> OpenOverlay(Held<BaseMediator> parent = {}) {
        if (!parent) parent = ViewHelper::GetMediator<GameGlobalViewMediator>();
        return parent ? ViewHelper::LoadSubView<T>(parent) : nullptr;
    }
};

// Every game's scene has one, above its screens: <GameGlobalView fill="parent"/>.
class GameGlobalView : public BaseScene<GameGlobalViewMediator> {};

} // namespace GameLauncher
