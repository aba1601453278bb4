#include "GameProjects/GameLauncher/UpdateRes/EnterGameCommand.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameProjects/GameLauncher/Common/MessageBox/OpenCommonMessgeBoxCommand.h"
#include "GameProjects/GameLauncher/DevTools/SimulateStartGameView.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/GameManagerModel.h"
#include "GameProjects/GameLauncher/TopView/TopView.h"
#include "GameProjects/GameLauncher/UpdateRes/UpdateResManager.h"
#include "GameProjects/GameLauncher/Views/InitLoadingView/OpenInitLoadingCommand.h"
#include "GameProjects/GameLauncher/Views/InitLoadingView/StartSceneView.h"
#include "engine/assets/Assets.h"
#include "engine/io/Application.h"
#include "engine/io/Device.h"
#include "engine/io/Files.h"
#include "engine/tasks/Wait.h"

namespace GameLauncher {
namespace {

// The share of the bar that the download fills; the rest is for the game's opening.
constexpr float DownloadShare = 0.9f;

const char* WhyItFailed() {
    constexpr int64_t LeastRoom = 1 << 20;
    if (Device::Network() == Reachability::NotReachable) return ELanguageKey::NoNetwork;
    if (Files::FreeSpace(Application::CacheFolder()) < LeastRoom) return ELanguageKey::StorageFull;
    return ELanguageKey::LoadFailedRetry;
}

} // namespace

Task<> EnterGameCommand::ExecuteCore(EGameName game, std::function<Task<>()> open) {
    auto token = Token();
    auto context = Context();
    auto starting = Launcher::Model<GameManagerModel>()->HoldProgress();
    auto update = UpdatePackages(game, token);

    // There is no scene to show anything in before that.
    co_await Wait::Until([context] { return context->Status() == BaseContext::STATUS_STARTED; }, token);
    TopView::Instance()->CloseView(SimulateStartGameView::ViewName, false);
    ShowLoadingScreen();

    while (!co_await TryToOpen(game, update, open)) {
        // The host may close the game while the player thinks, even inside this call.
        starting.Dispose();
        token.ThrowIfCancelled();
        if (!co_await AskToRetry()) co_return context->GetCommand<CloseGameCommand>()->Execute();
        update = UpdatePackages(game, token);
    }
}

Task<bool> EnterGameCommand::UpdatePackages(EGameName game, CancellationToken token) {
    auto manager = UpdateResManager::Instance();
    auto listening = manager->RegisterDownloadListener(
        {.OnUpdateCallback = [this](auto& download) { _progress->Set(download.Progress * DownloadShare); }});
    co_return co_await manager->CheckUpdateRes(UpdateResConfig::ForGame(game), token);
}

// It closes when the progress is 1.
void EnterGameCommand::ShowLoadingScreen() {
    InitLoadingData data{.ClickBackBtnEvent = [] { Launcher::Command<CloseGameCommand>()->Execute(); },
                         .BgColor = {.a = 0},
                         .LoadingProgress = _progress,
                         .LoadingTip = _tip};
    auto scene = ViewHelper::GetMediator<StartSceneMediator>();
    Forget(Context()->GetCommand<OpenInitLoadingCommand<>>()->Execute("", scene, data));
}

Task<bool> EnterGameCommand::TryToOpen(EGameName game, Task<bool> update, std::function<Task<>()> open) {
    auto token = Token();
    try {
        _tip->Set(CommonLanguages::Get(ELanguageKey::LoadingGameResources));
        if (!co_await Attach(update, token)) co_return false;
        _progress->Set(DownloadShare);
        _tip->Set(CommonLanguages::Get(ELanguageKey::EnteringGame));
        Assets::SetDefaultPackage(Assets::FindPackage(EnumName(game)));
        co_await open();
        _progress->Set(1);
        co_return true;
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return false;
    }
}

// The ordinary message box is in a package that may not have arrived, so this is the built-in one.
Task<bool> EnterGameCommand::AskToRetry() {
    auto click = co_await Context()->GetCommand<OpenCommonMessgeBoxCommand>()->Execute(
        ViewHelper::GetMediator<StartSceneMediator>(),
        {CommonLanguages::Get(ELanguageKey::UpdateFailed), CommonLanguages::Get(WhyItFailed())});
    co_return click == CommonMessgeBoxMediator::EClickType::RetryBtn;
}

} // namespace GameLauncher
