#include "GameProjects/Games/TestGame/TestGameContext.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/InitGameSettingCommand.h"
#include "GameProjects/GameLauncher/Common/BasePanel/AndroidBackPressedCommand.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameProjects/GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameProjects/GameLauncher/Common/MessageBox/OpenCommonMessgeBoxCommand.h"
#include "GameProjects/GameLauncher/DevTools/SimulateStartGameView.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/GameManagerModel.h"
#include "GameProjects/GameLauncher/TopView/TopView.h"
#include "GameProjects/GameLauncher/UpdateRes/UpdateResManager.h"
#include "GameProjects/GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameProjects/GameLauncher/Views/InitLoadingView/OpenInitLoadingCommand.h"
#include "GameProjects/GameLauncher/Views/InitLoadingView/StartSceneView.h"
#include "GameProjects/Games/TestGame/HomeMediator.h"
#include "GameProjects/Games/TestGame/TestGameTypes.h"
#include "engine/assets/Assets.h"
#include "engine/io/Application.h"
#include "engine/io/Device.h"
#include "engine/io/Files.h"
#include "foundation/Fonts/TextFontFallbackLoader.h"

namespace TestGame {

namespace {

// The share of the bar that the download fills; the rest is for fonts and the scene.
constexpr float DownloadShare = 0.9f;

const char* WhyTheUpdateFailed() {
    constexpr int64_t LeastRoom = 1 << 20;
    if (Device::Network() == Reachability::NotReachable) return ELanguageKey::NoNetwork;
    if (Files::FreeSpace(Application::CacheFolder()) < LeastRoom) return ELanguageKey::StorageFull;
    return ELanguageKey::LoadFailedRetry;
}

} // namespace

void TestGameContext::OnLauncher() {
    GameBaseContext::OnLauncher();
    _starting = Launcher::Model<GameManagerModel>()->HoldProgress();
    _update = UpdatePackages();
}

void TestGameContext::OnStart() {
    TopView::Instance()->CloseView(SimulateStartGameView::ViewName, false);
    GetCommand<InitGameSettingCommand>()->Execute();
    LoadBridgeImagePool::Instance()->Init(Self());
    Launcher::Service<AppBridgeService>()->OnAndroidBackPressedEvent = [this] {
        GetCommand<AndroidBackPressedCommand>()->Execute(
            {ViewHelper::GetMediator<GameGlobalViewMediator>(), ViewHelper::GetMediator<MainSceneMediator>()});
    };
    ShowLoadingScreen();
    Forget(Enter(Token()));
}

// It closes when the progress is 1.
void TestGameContext::ShowLoadingScreen() {
    _tip->Set(CommonLanguages::Get(ELanguageKey::LoadingGameResources));
    InitLoadingData data{.ClickBackBtnEvent = [this] { GetCommand<CloseGameCommand>()->Execute(); },
                         .BgColor = {.a = 0},
                         .LoadingProgress = _progress,
                         .LoadingTip = _tip};
    Forget(GetCommand<OpenInitLoadingCommand<>>(Token())->Execute("", ViewHelper::GetMediator<StartSceneMediator>(),
                                                                  data));
}

// The ordinary message box is in a package that may not have arrived, so this is the built-in one.
Task<bool> TestGameContext::AskToRetry(CancellationToken token) {
    auto click = co_await GetCommand<OpenCommonMessgeBoxCommand>(token)->Execute(
        ViewHelper::GetMediator<StartSceneMediator>(),
        {CommonLanguages::Get(ELanguageKey::UpdateFailed), CommonLanguages::Get(WhyTheUpdateFailed())});
    co_return click == CommonMessgeBoxMediator::EClickType::RetryBtn;
}

Task<bool> TestGameContext::UpdatePackages() {
    auto listening = UpdateResManager::Instance()->RegisterDownloadListener(
        {.OnUpdateCallback = [bar = _progress](auto& download) { bar->Set(download.Progress * DownloadShare); }});
    co_return co_await UpdateResManager::Instance()->CheckUpdateRes(UpdateResConfig::ForGame(EGameName::TestGame),
                                                                    Token());
}

Task<> TestGameContext::Enter(CancellationToken token) {
    Subscription started([this] { _starting.Dispose(); });
    while (!co_await Attach(_update, token)) {
        // The host may close the game while the player thinks, even inside this call.
        _starting.Dispose();
        token.ThrowIfCancelled();
        if (!co_await AskToRetry(token)) co_return GetCommand<CloseGameCommand>()->Execute();
        _update = UpdatePackages();
    }
    co_await OpenHome(token);
    GetCommand<ChangeStateCommand>()->Execute(EOstrelState::StartGame, "TestGame");
}

Task<> TestGameContext::OpenHome(CancellationToken token) {
    _progress->Set(DownloadShare);
    _tip->Set(CommonLanguages::Get(ELanguageKey::EnteringGame));
    Assets::SetDefaultPackage(Assets::FindPackage("TestGame"));
    co_await Attach(TextFontFallbackLoader::LoadAndSetGlobalFallbackFonts(token), token);
    co_await TextFontFallbackLoader::LoadAndSetDefaultSpriteAsset();
    AutoRegistModelService(TestGameTypes());
    _progress->Set(1);
    Assets::LoadScene("TestGameScene", LoadMode::Single);
    ViewHelper::LoadSubView<MainSceneMediator, HomeMediator>(false);
}

void TestGameContext::OnClose() {
    Launcher::Service<AppBridgeService>()->OnAndroidBackPressedEvent.Clear();
    AppBridgeService::CloseAllDialogs();
    ViewHelper::DestroyAllCacheAndInstance();
    TextFontFallbackLoader::Clear();
}

void TestGameContext::OnDestroy() {
    if (auto pool = LoadBridgeImagePool::Instance()) pool->DestroyAllImage(true);
    GetCommand<ChangeStateCommand>()->Execute(EOstrelState::CloseGame, "TestGame");
}

} // namespace TestGame
