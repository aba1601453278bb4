/*
 * Gives static access to the running game, through the same QuillmarshContext that Game looks up.
 * Toasts go through the launcher's command, while the text comes either from the game's own table
 * or from the launcher's common texts.
 */
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Puzzle.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameProjects/GameLauncher/Common/Toast/ToastCommand.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/ApplicationFocusModel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/QuillmarshContext.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/LanguageHelper.h"

namespace Quillmarsh {

Held<BaseContext> Puzzle::Context() { return Contexts::Get<QuillmarshContext>(); }

bool Puzzle::IsInFront() {
    auto game = Contexts::Get<QuillmarshContext>();
    // The context is tested before it is read, so the answer is false once the game has closed.
    return game && !game->IsIOSBackground.Value() && Launcher::Model<ApplicationFocusModel>()->HasFocus();
}

void Puzzle::Toast(int languageId) { Launcher::Command<ToastCommand>()->Execute(LanguageHelper::Get(languageId)); }

void Puzzle::ToastLoadFailed() {
    Launcher::Command<ToastCommand>()->Execute(CommonLanguages::Get(ELanguageKey::LoadFailedRetry));
}

void Puzzle::SetSmoothScrolling(bool isOn) {
    // Turning it off returns to 30, the rate set at launch.
    if (auto game = Contexts::Get<QuillmarshContext>()) game->SetFrameRate(true, isOn ? 60 : 30);
}

} // namespace Quillmarsh
