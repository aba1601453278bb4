#include "GameProjects/Games/TestGame/TestGameContext.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/InitGameSettingCommand.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameProjects/GameLauncher/DevTools/SimulateStartGameView.h"
#include "GameProjects/GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/GameManagerModel.h"
#include "GameProjects/GameLauncher/TopView/TopView.h"
#include "GameProjects/GameLauncher/UpdateRes/UpdateResManager.h"
#include "GameProjects/Games/TestGame/HomeMediator.h"
#include "GameProjects/Games/TestGame/TestGameTypes.h"
#include "engine/assets/Assets.h"
#include "engine/io/Application.h"
#include "engine/io/Device.h"
#include "engine/io/Files.h"
#include "foundation/Fonts/TextFontFallbackLoader.h"

namespace TestGame {

namespace {

Task<bool> AskToRetry() {
    constexpr int64_t LeastRoom = 1 << 20;
    auto* reason = Device::Network() == Reachability::NotReachable            ? ELanguageKey::NoNetwork
                   : Files::FreeSpace(Application::CacheFolder()) < LeastRoom ? ELanguageKey::StorageFull
                                                                              : ELanguageKey::LoadFailedRetry;
    return AppBridgeService::ShowDialog(CommonLanguages::Get(reason), false, CommonLanguages::Get(ELanguageKey::Retry),
                                        CommonLanguages::Get(ELanguageKey::Quit));
}

} // namespace

void TestGameContext::OnLauncher() {
    GameBaseContext::OnLauncher();
    _starting = Launcher::Model<GameManagerModel>()->HoldProgress();
    _update = UpdatePackages();
}

void TestGameContext::OnStart() {
    GetCommand<InitGameSettingCommand>()->Execute();
    LoadBridgeImagePool::Instance()->Init(Self());
    Forget(Enter(Token()));
}

Task<bool> TestGameContext::UpdatePackages() {
    co_return co_await UpdateResManager::Instance()->CheckUpdateRes(UpdateResConfig::ForGame(EGameName::TestGame),
                                                                    Token());
}

Task<> TestGameContext::Enter(CancellationToken token) {
    Subscription started([this] { _starting.Dispose(); });
    while (!co_await Attach(_update, token)) {
        // The host may close the game while the player thinks, even inside this call.
        _starting.Dispose();
        token.ThrowIfCancelled();
        if (!co_await Attach(AskToRetry(), token)) co_return GetCommand<CloseGameCommand>()->Execute();
        _update = UpdatePackages();
    }
    co_await OpenHome(token);
    TopView::Instance()->CloseView(SimulateStartGameView::ViewName, false);
    GetCommand<ChangeStateCommand>()->Execute(EOstrelState::StartGame, "TestGame");
}

Task<> TestGameContext::OpenHome(CancellationToken token) {
    Assets::SetDefaultPackage(Assets::FindPackage("TestGame"));
    co_await Attach(TextFontFallbackLoader::LoadAndSetGlobalFallbackFonts(token), token);
    co_await TextFontFallbackLoader::LoadAndSetDefaultSpriteAsset();
    AutoRegistModelService(TestGameTypes());
    Assets::LoadScene("TestGameScene", LoadMode::Single);
    ViewHelper::LoadSubView<MainSceneMediator, HomeMediator>(false);
}

void TestGameContext::OnClose() {
    AppBridgeService::CloseAllDialogs();
    ViewHelper::DestroyAllCacheAndInstance();
    TextFontFallbackLoader::Clear();
}

void TestGameContext::OnDestroy() {
    if (auto pool = LoadBridgeImagePool::Instance()) pool->DestroyAllImage(true);
GetCommand<ChangeStateCommand>()->Execute(EOstrelState::CloseGame, "TestGame"); }

} // namespace TestGame
