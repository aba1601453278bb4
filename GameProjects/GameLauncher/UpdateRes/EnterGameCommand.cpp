/*
 * Takes a game from its launch to its first screen. The package update starts first and runs while
 * the loading screen goes up and the context starts; then each round waits for the update and
 * opens the game. A failed round ends in the game's own way out, or in a question to the player
 * that leads to another round or closes the game. Unless the game brings its own, the loading
 * screen shows the bar and tip that the update and the opening write.
 */
#include "GameLauncher/UpdateRes/EnterGameCommand.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/MessageBox/OpenCommonMessgeBoxCommand.h"
#include "GameLauncher/Common/Storage.h"
#include "GameLauncher/DevTools/SimulateStartGameView.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/TopView/TopView.h"
#include "GameLauncher/UpdateRes/UpdateResManager.h"
#include "GameLauncher/Views/InitLoadingView/OpenInitLoadingCommand.h"
#include "GameLauncher/Views/InitLoadingView/StartSceneView.h"
#include "GameLauncher/Views/Loading/LoadingMediator.h"
#include "engine/assets/Assets.h"
#include "engine/io/Device.h"
#include "engine/tasks/Wait.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace GameLauncher {
namespace {

// The share of the bar that the download fills; the rest is for the game's opening.
constexpr float DownloadShare = 0.9f;

// The order decides when both apply: without a network, a full disk is not mentioned.
const char* WhyItFailed() {
    if (Device::Network() == Reachability::NotReachable) return ELanguageKey::NoNetwork;
    if (IsStorageFull()) return ELanguageKey::StorageFull;
    return ELanguageKey::LoadFailedRetry;
}

} // namespace

Task<> EnterGameCommand::ExecuteCore(GameEntry entry) {
    _entry = std::move(entry);
    auto token = Token();
    auto context = Context();
    auto update = UpdatePackages(token);
    TopView::Instance()->CloseView(SimulateStartGameView::ViewName, false);
    Forget(ShowLoadingScreen());
    co_await Wait::Until([context] { return context->Status() == BaseContext::STATUS_STARTED; }, token);

    while (true) {
        // The game is opened only after an update that succeeded.
        if (co_await Attach(update, token) && co_await TryToOpen()) co_return;
        // A false may also come from the game's end. Then this raises, and neither the way out nor
        // the question follows.
        token.ThrowIfCancelled();
        if (_entry.giveUp) co_return _entry.giveUp();
        if (!co_await AskToRetry()) co_return context->GetCommand<CloseGameCommand>()->Execute();
        update = UpdatePackages(token);
    }
}

Task<bool> EnterGameCommand::UpdatePackages(CancellationToken token) {
    // At half of the download the bar stands at 0.5 * 0.9 = 0.45, while a game with its own steps
    // hears 0.5.
    auto report = [this](const UpdateResProgress& download) {
        _progress->Set(download.Progress * DownloadShare);
        if (_entry.steps) _entry.steps->onDownload(download.Progress);
    };
    auto manager = UpdateResManager::Instance();
    // The manager holds the listener weakly, so this must live as long as the update.
    auto listening = manager->RegisterDownloadListener({.OnUpdateCallback = report});
    try {
        co_return co_await manager->CheckUpdateRes(UpdateResConfig::ForGame(_entry.game), token);
    } catch (const std::exception& error) {
        // A failed download comes back as false and does not get here. What does is an Error from
        // ForGame, for a package without a configuration entry, so a lost connection costs no
        // cache.
        Log::Exception(error);
        if (_entry.clearsCacheAfterError) Guard([&] { AssetPackage::DeleteCache(EnumName(_entry.game)); });
        co_return false;
    }
}

// It closes when the progress is 1.
Task<> EnterGameCommand::ShowLoadingScreen() {
    _tip->Set(CommonLanguages::Get(ELanguageKey::LoadingGameResources));
    InitLoadingData data{.ClickBackBtnEvent = [] { Launcher::Command<CloseGameCommand>()->Execute(); },
                         .BgColor = {.a = 0},
                         .LoadingProgress = _entry.steps ? _entry.steps->progress : _progress,
                         .LoadingTip = _entry.steps ? _entry.steps->tip : _tip};
    auto scene = ViewHelper::GetMediator<StartSceneMediator>();
    auto screen = scene->ViewObject();
    screen->SurviveSceneLoads();
    // Inside the game's end, or the next game would find it.
    auto closing = Token().Register([screen] { DestroyNow(screen); });
    // Ends when the screen has closed, so the back key passes to the game only after that.
    co_await Context()->GetCommand<OpenInitLoadingCommand<>>()->Execute("", scene, data);
    DestroyNow(screen);
    LoadingMediator::ShowIfHeld();
    Launcher::Service<AppBridgeService>()->RegisterOnAndroidBackPressed(_entry.back);
}

Task<bool> EnterGameCommand::TryToOpen() {
    try {
        _progress->Set(DownloadShare);
        _tip->Set(CommonLanguages::Get(ELanguageKey::EnteringGame));
        Assets::SetDefaultPackage(Assets::FindPackage(EnumName(_entry.game)));
        co_await _entry.open();
        // Closes the loading screen, unless the game has its own steps: then the screen watches
        // their progress instead.
        _progress->Set(1);
        co_return true;
    } catch (const CancelledError&) {
        // The game's end, or a request that an error command has dealt with: then the player must not be left waiting.
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return false;
}

// The ordinary message box is in a package that may not have arrived, so this is the built-in one.
Task<bool> EnterGameCommand::AskToRetry() {
    auto click = co_await Context()->GetCommand<OpenCommonMessgeBoxCommand>()->Execute(
        ViewHelper::GetMediator<StartSceneMediator>(),
        {CommonLanguages::Get(ELanguageKey::UpdateFailed), CommonLanguages::Get(WhyItFailed())});
    // Any other answer counts as no, and ExecuteCore closes the game.
    co_return click == CommonMessgeBoxMediator::EClickType::RetryBtn;
}

} // namespace GameLauncher
