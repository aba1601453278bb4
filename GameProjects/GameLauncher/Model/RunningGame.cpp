/*
 * Carries one game through its life: the constructor creates its context from the class name in
 * its info, Launch loads the scene and runs the first hook, StartGame registers and starts the
 * context a frame later, and Dispose undoes it all. The context pointer doubles as the sign of
 * life: Dispose empties it first, and the other methods check it or are cancelled. Errors of the
 * game's own hooks are caught, so that a failing game can still be closed.
 */
#include "GameLauncher/Model/RunningGame.h"
#include "GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "engine/assets/Assets.h"
#include "engine/core/Format.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/net/HttpService.h"

namespace GameLauncher {

using GameBase::GameBaseContext;

namespace {

// The back key closes the game layer again, and the host's other events and the server's errors reach no game.
void LetGoOfHost() {
    if (auto host = Launcher::Service<AppBridgeService>()) {
        host->RegisterOnAndroidBackPressed(
            [] { Launcher::Command<ChangeStateCommand>()->Execute(EOstrelState::CloseGame, ""); });
        // An empty handler replaces the game's, which might otherwise be called after its context
        // is gone.
        host->RegisterOnIsCanJumpToOtherRoom({});
        host->RegisterOnAndroidAppAreaClicked({});
        host->RegisterOnRefreshHomePage({});
        host->RegisterAppGoldChange({});
    }
    if (auto http = Launcher::Service<HttpService>()) http->ClearErrorCommands();
}

} // namespace

const TypeInfo& RunningGame::ContextTypeOf(const GameInfo& info) {
    auto* type = TypeRegistry::Find(info.ClassFullName);
    if (type && type->DerivesFrom<GameBaseContext>()) return *type;
    throw Error(Format("This program has no game context {}, {}", info.ClassFullName, info.AssemblyName));
}

// The context is created from _info, which therefore has to stay declared before _gameContext. An
// unknown class raises here, before a scene has been touched.
RunningGame::RunningGame(GameInfo info)
    : _info(std::move(info)), _gameContext(BaseContext::Create(ContextTypeOf(_info)).As<GameBaseContext>()) {}

void RunningGame::Launch() {
    Assets::LoadScene(_info.GameSceneName, _info.IsAdditiveScene ? LoadMode::Additive : LoadMode::Single);
    // Set before OnLauncher runs, so the scene is unloaded later even if that hook fails.
    _isSceneLoaded = true;
    try {
        _gameContext->OnLauncher();
    } catch (...) {
        Log::Error(this, "游戏启动异常", GameId(), std::current_exception());
    }
}

Task<bool> RunningGame::StartGame(CancellationToken token) {
    if (_isGameStart || !_gameContext) co_return false;
    // Dispose cancels _starting, so a game closed during this frame stops here and does not go on
    // to use the emptied context.
    if ((co_await Quiet(Wait::NextFrame(_starting.Renew({token})))).Cancelled) co_return false;
    Contexts::Add(_gameContext)->Start();
    co_return _isGameStart = true;
}

void RunningGame::OnApplicationFocus(bool hasFocus) {
    if (!_gameContext) return Log::Error(this, "OnApplicationFocus失败，游戏上下文为空", GameId());
    try {
        _gameContext->OnApplicationFocus(hasFocus);
    } catch (...) {
        Log::Error(this, "OnApplicationFocus异常", GameId(), std::current_exception());
    }
}

void RunningGame::Dispose() {
    // Taking the context out first makes a second call, even one from within OnClose, return at
    // the next line.
    auto context = std::exchange(_gameContext, nullptr);
    if (!context) return;
    _starting.Cancel();
    Guard([&] { context->OnClose(); });
    // Cancelled only after OnClose, so that hook still runs with a live token.
    if (auto cancellation = context->Cancellation()) cancellation->Cancel();
    Guard([&] {
        // A game closed before StartGame added its context is not found there, and has to be
        // destroyed directly.
        if (!Contexts::Remove(context)) context->Destroy();
    });
    LetGoOfHost();
    // Games share the name of their scene: only the one that loaded it may take it away.
    if (_isSceneLoaded) Scenes::Unload(_info.GameSceneName);
    if (auto package = Assets::FindPackage(_info.PckageName)) Forget(package->Destroy());
}

} // namespace GameLauncher
