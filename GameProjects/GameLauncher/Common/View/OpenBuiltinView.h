#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Template.h"
#include "framework/view/ViewHelper.h"

namespace GameLauncher {

// The open T, else a new one under the parent, with a view that is part of the program and so needs no package.
// The mediator destroys that view itself. Raises an Error without a parent, and for a path that leads to no view.
template <class T> Held<T> OpenBuiltinView(const std::string& path, Held<BaseMediator> parent) {
    if (auto open = ViewHelper::GetMediator<T>()) return open;
    auto layout = Assets::LoadBuiltin<Template>(path);
    if (!layout || !layout->Root()->Get<BaseView>()) throw Error("There is no built-in view " + path);
    auto view = layout->Instantiate(parent->ViewObject());
    return ViewHelper::ConnectMediator<T>(parent, view->Get<BaseView>(), true);
}

} // namespace GameLauncher
