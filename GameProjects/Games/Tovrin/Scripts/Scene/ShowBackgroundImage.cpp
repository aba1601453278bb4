#include "Tovrin/Scripts/Scene/ShowBackgroundImage.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/Common/MessageBox/StandardMessageBoxes.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/assets/Assets.h"
#include "foundation/Log.h"

namespace Tovrin {
namespace {

Task<> CloseBrokenGame(CancellationToken token) {
    co_await Quiet(Launcher::Command<OpenGameExceptionCommand>(token)->Execute());
    if (!token.IsCancelled()) Launcher::Command<CloseGameCommand>()->Execute();
}

} // namespace

void ShowBackgroundImage::Start() {
    if (!_background) _background = Owner()->Get<Image>();
    if (!_background) return Log::Error(this, "_background Image is null or empty!");
    if (_backgroundImageName.empty()) return Log::Error(this, "_backgroundImageName is null or empty!");

    auto sprite = Assets::Load<Sprite>(_backgroundImageName).Get<Sprite>();
    _background->SetSprite(sprite);
    if (!sprite) Forget(CloseBrokenGame(Game::Token()));
}

} // namespace Tovrin
