#include "GameProjects/Games/TestGame/TestGameContext.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameProjects/GameLauncher/Common/BasePanel/AndroidBackPressedCommand.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/UpdateRes/EnterGameCommand.h"
#include "GameProjects/GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameProjects/Games/TestGame/HomeMediator.h"
#include "GameProjects/Games/TestGame/MainSceneMediator.h"
#include "GameProjects/Games/TestGame/TestGameTypes.h"
#include "engine/assets/Assets.h"
#include "foundation/Fonts/TextFontFallbackLoader.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace TestGame {

void TestGameContext::OnLauncher() {
    GameBaseContext::OnLauncher();
    Forget(GetCommand<EnterGameCommand>()->Execute({EGameName::TestGame, [this] { return OpenHome(Token()); }}));
}

Task<> TestGameContext::OpenHome(CancellationToken token) {
    co_await Attach(TextFontFallbackLoader::LoadAndSetGlobalFallbackFonts(token), token);
    co_await Attach(TextFontFallbackLoader::LoadAndSetDefaultSpriteAsset(token), token);
    AutoRegistModelService(TestGameTypes());
    Assets::LoadScene("TestGameScene", LoadMode::Single);
    ViewHelper::LoadSubView<MainSceneMediator, HomeMediator>(false);
    Launcher::Service<AppBridgeService>()->RegisterOnAndroidBackPressed([this] {
        GetCommand<AndroidBackPressedCommand>()->Execute(
            {ViewHelper::GetMediator<GameGlobalViewMediator>(), ViewHelper::GetMediator<MainSceneMediator>()});
    });
    GetCommand<ChangeStateCommand>()->Execute(EOstrelState::StartGame, "TestGame");
}

void TestGameContext::OnClose() {
    AppBridgeService::CloseAllDialogs();
    ViewHelper::DestroyAllCacheAndInstance();
    TextFontFallbackLoader::Clear();
}

} // namespace TestGame
