#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/Contexts.h"

namespace GameLauncher {

// The scope that lasts as long as the process. It hears the host's wishes to start and close games.
class GameLauncherContext : public BaseContext {
protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void AddHostServices();
    void LoadGameConfig();
    void ListenToHost();
};

// The launcher's own models, services and commands, from anywhere; empty while it does not run.
namespace Launcher {

template <class T> Held<T> Model() { return Contexts::GetModel<GameLauncherContext, T>(); }
template <class T> Held<T> Service() { return Contexts::GetService<GameLauncherContext, T>(); }
template <class T> Held<T> Command(CancellationToken token = {}) {
    return Contexts::GetCommand<GameLauncherContext, T>(std::move(token));
}

} // namespace Launcher

} // namespace GameLauncher
