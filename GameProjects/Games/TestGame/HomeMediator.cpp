/*
 * Shows the version service's answer on the home screen and handles leaving. The leave key closes
 * the game at once, while the back key asks first, and only when no screen lies over the home.
 */
#include "TestGame/HomeMediator.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "TestGame/AboutMediator.h"
#include "TestGame/Game.h"
#include "TestGame/VersionModel.h"
#include "TestGame/VersionService.h"

namespace TestGame {

void HomeMediator::OnLoaded() {
    // Subscribed before the refresh starts, so that its answer is not missed.
    Keep(Game::Model<VersionModel>()->Answer.Subscribe([this](auto& answer) { View()->Status->SetText(answer); }));
    Forget(Game::Service<VersionService>()->Refresh());
    Keep(View()->Leave->Clicked.Subscribe([] { Launcher::Command<CloseGameCommand>()->Execute(); }));
    Keep(View()->About->Clicked.Subscribe([this] { ViewHelper::LoadSubView<AboutMediator>(Self()); }));
}

bool HomeMediator::OnAndroidBackPressed() {
    // The key is swallowed while loading must not be closed.
    if (!Launcher::Model<LoadingModel>()->IsCanClose()) return true;
    // Not answered here, so that the scene's root can close the newest screen.
    if (SubViewsCount() > 0) return false;
    Forget(AskToLeave());
    return true;
}

Task<> HomeMediator::AskToLeave() {
    auto click = co_await Game::Command<MessageBoxCommand>(Token())->OpenTwoBtnBox(
        CommonLanguages::Get(ELanguageKey::LeaveGame), CommonLanguages::Get(ELanguageKey::Back),
        CommonLanguages::Get(ELanguageKey::Confirm));
    // Any other way out of the box keeps the game running.
    if (click == EMessageBoxClickType::ClickBtn2) Launcher::Command<CloseGameCommand>()->Execute();
}

} // namespace TestGame
