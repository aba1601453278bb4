/*
 * Takes the game from the launcher's start to its home screen and clears up at the end. OnLauncher
 * hands the launcher two callbacks: one opens the home, the other answers the back key. OpenHome
 * awaits the fonts before it loads the scene and the screens.
 */
#include "TestGame/TestGameContext.h"
#include "GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameLauncher/Common/BasePanel/AndroidBackPressedCommand.h"
#include "GameLauncher/Common/ConfigTable/LanguageTable.h"
#include "GameLauncher/Common/ConfigTable/TableSources.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/UpdateRes/EnterGameCommand.h"
#include "GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "TestGame/HomeMediator.h"
#include "TestGame/MainSceneMediator.h"
#include "TestGame/TestGameTypes.h"
#include "engine/assets/Assets.h"
#include "foundation/Fonts/TextFontFallbackLoader.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace TestGame {

void TestGameContext::OnLauncher() {
    GameBaseContext::OnLauncher();
    Forget(GetCommand<EnterGameCommand>()->Execute(
        {.game = EGameName::TestGame, .open = [this] { return OpenHome(Token()); }, .back = [this] { OnBack(); }}));
}

Task<> TestGameContext::OpenHome(CancellationToken token) {
    co_await Attach(TextFontFallbackLoader::LoadAndSetGlobalFallbackFonts(token), token);
    co_await Attach(TextFontFallbackLoader::LoadAndSetDefaultSpriteAsset(token), token);
    AddTexts(std::make_shared<LanguageTable>(PackagedTable("tblanguageconfig")));
    // Must come before the home loads, which asks for its model and service at once.
    AutoRegistModelService(TestGameTypes());
    Assets::LoadScene("TestGameScene", LoadMode::Single);
    ViewHelper::LoadSubView<MainSceneMediator, HomeMediator>();
    // The start is reported last, with the home in place.
    GetCommand<ChangeStateCommand>()->Execute(EOstrelState::StartGame, "TestGame");
}

void TestGameContext::OnBack() {
    // The global view stands before the scene in the list.
    GetCommand<AndroidBackPressedCommand>()->Execute(
        {ViewHelper::GetMediator<GameGlobalViewMediator>(), ViewHelper::GetMediator<MainSceneMediator>()});
}

void TestGameContext::OnClose() {
    // A dialog left open would otherwise outlast the game.
    AppBridgeService::CloseAllDialogs();
    ViewHelper::DestroyAllCacheAndInstance();
    TextFontFallbackLoader::Clear();
}

} // namespace TestGame
