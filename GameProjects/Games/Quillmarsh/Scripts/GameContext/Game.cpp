/*
 * Looks the game's context up afresh on each call and keeps no pointer to it between calls.
 */
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "Quillmarsh/Scripts/GameContext/QuillmarshContext.h"

namespace Quillmarsh {

Held<BaseContext> Game::Context() { return Contexts::Get<QuillmarshContext>(); }

bool Game::IsInFront() {
    auto game = Contexts::Get<QuillmarshContext>();
    // The null check comes first, so a closed game counts as not in front.
    return game && !game->IsIOSBackground.Value() && Launcher::Model<ApplicationFocusModel>()->HasFocus();
}

void Game::ToastLoadFailed() { ToastText(CommonLanguages::Get(ELanguageKey::LoadFailedRetry)); }

void Game::SetSmoothScrolling(bool isOn) {
    // The 30 is also the rate that QuillmarshContext sets at launch.
    if (auto game = Contexts::Get<QuillmarshContext>()) game->SetFrameRate(true, isOn ? 60 : 30);
}

} // namespace Quillmarsh
